#pragma once

#include <QString>

// The parts that a fund source is put together from, each with a catalogue of its own.
enum class FundSourcePart { FONINDUSO, FONGRUPO, FONCODIGO, FONRO };

// What a state's audit court accepts in an exercise.
class FundSourceRules
{
public:
    virtual ~FundSourceRules() = default;

    virtual bool accepts(FundSourcePart part, int code, const QString &UF, int Mexer) = 0;
    // Whether the court's own rules for that state and exercise are known.
    virtual bool coversCourt(const QString &UF, int Mexer) const = 0;
};
