using Ardo.Data;
using item_meta;
using transcend_meta;
using transcendadd_meta;

namespace Ardo.Items;

/// <summary>What transcending a piece takes and brings.</summary>
public static class Transcendence
{
    const int STAR = 78267;

    /// <summary>What so many failures add to the next chance, in percent.</summary>
    public static int FailureBonusOf(int failures) => MetaTable.Instance.Get<transcendadd_data>(failures)?.Add_probability ?? 0;

    /// <summary>The next step of a piece; none for the last one, or for what isn't gear.</summary>
    public static transcend_data? StepOf(Item.Element gear) => IsGear(gear) ? MetaTable.Instance.Get<transcend_data>(gear.Transcend + 1) : null;

    /// <summary>What another piece would take over from this one.</summary>
    public static transcend_data? PlaceOf(Item.Element gear) => IsGear(gear) ? MetaTable.Instance.Get<transcend_data>(gear.Transcend) : null;

    /// <summary>How far something has come, in words.</summary>
    public static string InWords(int transcend) => transcend == 0 ? "–" : LocalizeText.Translation(STAR, transcend);

    public static bool IsGear(Item.Element item) => item is { IsValid: true, AbilityMeta.Item_type: ItemType_e.EquipNormal };
}
