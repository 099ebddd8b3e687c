/*
 * Tells whether an item can have a socket and builds the text of each random option, pairing
 * options with grades by their order.
 */
using Ardo.Data;
using ardo_define;
using item_meta;

namespace Ardo.Items;

// Equipment with a socket.
public sealed partial class ItemManager
{
    /// <summary>
    /// A null row doesn't match the pattern, so it gives false.
    /// </summary>
    public static bool CheckWithSocket(item_data? itemMeta) => itemMeta is
    {
        Item_type: ItemType_e.EquipNormal,
        Equip_type: EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes
            or EquipType_e.Weapon or EquipType_e.Necklace or EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet,
    };

    /// <summary>Returns the text of a random option or, if the socket item doesn't have it yet, the grade that unlocks it.</summary>
    public static void SetSocketRandomOption(RandomOption? randomOption, ItemGrade_e eItemGrade, ItemGrade_e eGrade, out string strOption)
    {
        if (randomOption is null)
        {
            // If the item already has this grade, no evolution is needed, so the text doesn't name
            // the grade.
            strOption = eItemGrade == eGrade ? "연마옵션 개방" : $"{GameDataFunc.GetItemGradeString(eGrade)} 진화 시 오픈";
            return;
        }
        Stat stats = DataManager.Instance.Access<Stat>();
        strOption = $"{stats.GetStatName(randomOption.Type)} {Stat.GetStatValueString(stats.GetStatNotationType(randomOption.Type), randomOption.Value)}";
    }

    public static void ShowSocketRandomOption(IEnumerable<RandomOption> iterRandomOption, ItemGrade_e eItemGrade)
    {
        using IEnumerator<RandomOption> options = iterRandomOption.GetEnumerator();
        for (ItemGrade_e grade = ItemGrade_e.Magic; grade <= ItemGrade_e.Legend; grade++)
        {
            // Once the options run out, MoveNext returns false and null is passed: with two
            // options, the grades from the third on get the unlock text.
            SetSocketRandomOption(options.MoveNext() ? options.Current : null, eItemGrade, grade, out string line);
            Debug.Log(line);
        }
    }
}
