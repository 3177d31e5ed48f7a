#include "titles/abrenta/rules.h"
