using Ardo.Data;
using item_meta;
using transcend_meta;
using transcendadd_meta;

namespace Ardo.Items;

/// <summary>Cost and result of transcending equipment.</summary>
public static class Transcendence
{
    const int STAR = 78267;

    /// <summary>Returns by how many percent a number of failures increases the next chance.</summary>
    public static int FailureBonusOf(int failures) => MetaTable.Instance.Get<transcendadd_data>(failures)?.Add_probability ?? 0;

    /// <summary>Returns the row of the item's next transcendence level; null if there is none.</summary>
    public static transcend_data? StepOf(Item.Element gear) => IsEquipment(gear) ? MetaTable.Instance.Get<transcend_data>(gear.Transcend + 1) : null;

    /// <summary>Returns the row of the item's current transcendence level, which says what a transfer costs and which level the target gets.</summary>
    public static transcend_data? LevelRowOf(Item.Element gear) => IsEquipment(gear) ? MetaTable.Instance.Get<transcend_data>(gear.Transcend) : null;

    /// <summary>Returns a text such as "Star 2"; a dash for level 0.</summary>
    public static string LevelText(int transcend) => transcend == 0 ? "–" : LocalizeText.Translation(STAR, transcend);

    public static bool IsEquipment(Item.Element item) => item is { IsValid: true, AbilityMeta.Item_type: ItemType_e.EquipNormal };
}
