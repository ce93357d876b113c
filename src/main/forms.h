#pragma once

class Tdm;

// Makes the program's forms known to its menus.
void registerForms(Tdm &dm);
