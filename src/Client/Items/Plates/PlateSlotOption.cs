using ardo_define;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>The option of a plate slot at one plate grade, together with the plate worn in the slot.</summary>
public readonly record struct PlateSlotOption(plateslotoption_data Carving, ItemGrade_e Grade, item_data? Worn);
