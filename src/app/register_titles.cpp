#include "app/register_titles.h"

void RegisterTitles() {}
