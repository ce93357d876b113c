#pragma once

class Tdm;

// Makes the program's forms known to its menus.
void registerForms(Tdm &dm);

// Those of the annexes among them, as the build finds them.
void registerAnnexForms(Tdm &dm);
