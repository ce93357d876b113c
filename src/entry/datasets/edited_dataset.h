#pragma once

#include "frame/data/stored_datasets.h"

#include <QHash>

// A stored table while somebody types into it. It knows what was stored when it was read, so that saving
// keeps both what was typed here and what other workstations have stored since.
class EditedDataset
{
public:
    struct Rules
    {
        QString key;                               // the columns that tell the rows apart, separated by ";"
        QString name = {};                         // the one by which the user does; none: the key
        std::function<void(Table &)> compute = {}; // brings the totals up to date
        QHash<QString, QString> titles = {};       // what the user calls the columns
        // Gives stored rows of programs that don't know the key theirs; `known` are those opened here.
        std::function<void(Table &stored, const Table &known)> identify = {};
    };

    // Takes the table as it is stored now.
    EditedDataset(StoredDatasets &store, QString name, const Table &stored, Rules rules);

    const Table &table() const { return m_table; } // the user changes this one
    bool isChanged() const { return !m_table.changedRows().empty(); }

    void compute()
    {
        if (m_rules.compute)
            m_rules.compute(m_table);
    }

    // Where the same cell was stored with another value meanwhile, the user decides. False when he goes on
    // typing instead. When it throws, nothing was stored, and nothing that was typed is lost.
    bool save();

private:
    struct Clash
    {
        int row;
        int column;
        QVariant stored;
    };

    std::vector<Clash> takeOver(Table &merged, const Table &stored) const;
    bool settle(const std::vector<Clash> &clashes);
    QString describe(const Clash &clash) const;
    void show(const Table &saved);

    StoredDatasets &m_store;
    QString m_name;
    Rules m_rules;
    Table m_table;
    Table m_base; // what this workstation knows to be stored
};
