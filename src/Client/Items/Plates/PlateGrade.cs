using ardo_define;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>A carving on plates of one grade, beside the plate that is worn on it.</summary>
public readonly record struct PlateGrade(plateslotoption_data Carving, ItemGrade_e Grade, item_data? Worn);
