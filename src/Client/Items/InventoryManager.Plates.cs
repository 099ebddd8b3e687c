using abilitypackage_meta;
using ardo_define;
using Ardo.Data;
using buff_meta;
using item_meta;

namespace Ardo.Items;

// Skill plates and the skills that they affect.
public sealed partial class InventoryManager
{
    /// <summary>Ranks the worn plates again after a change of the active plate page.</summary>
    public void ChangePlatePageNo() =>
        UpdateEquipBox(DataManager.Instance.Access<Equip>().GetAllPlate().Values.Where(id => id != 0).Distinct());

    /// <summary>Whether a plate has no abilities for skills of other classes.</summary>
    public static bool IsMatchJobPlate(item_data plateMeta, JobType_e eJob) => plateMeta.Extra_type == Extra_Type_e.AbilityPackage
        && MetaTable.Instance.Get<abilitypackage_data>(plateMeta.Extra_value) is not null
        && ItemManager.GetPlateAbilityList(plateMeta).TrueForAll(ability => ability.eJobType is 0 or JobType_e.All || ability.eJobType == eJob);

    /// <summary>Returns the plates that affect each skill, by skill id and plate page.</summary>
    public static Dictionary<int, Dictionary<int, List<item_data>>> MakeSkillPlateInfo(IEnumerable<KeyValuePair<int, long>> plates)
    {
        Dictionary<int, Dictionary<int, List<item_data>>> table = [];
        foreach ((int slot, long id) in plates)
        {
            if (!ItemManager.GetElement(id, out Item.Element plate)
                || MetaTable.Instance.Get<abilitypackage_data>(plate.AbilityMeta.Extra_value) is not { } package)
                continue;
            int page = GetEquipPlatePage(slot, plate.AbilityMeta.Equip_type);
            foreach (int buff in (ReadOnlySpan<int>)[package.Buff_meta_id1, package.Buff_meta_id2, package.S_buff_meta_id])
                AddSkillPlateInfo(table, page, buff, plate.AbilityMeta);
        }
        return table;
    }

    static int GetEquipPlatePage(int nEquipIndex, EquipType_e eEquipPositionType) =>
        GetListTargetSlotIndex(eEquipPositionType).ToList().IndexOf(nEquipIndex);

    static void AddSkillPlateInfo(
        Dictionary<int, Dictionary<int, List<item_data>>> table, int nEquipPage, int nBuffMetaID, item_data itemMeta)
    {
        int skill = GetSkillMetaIDFromBuffMetaID(nBuffMetaID);
        if (nEquipPage < 0 || skill <= 0) return;
        if (!table.TryGetValue(skill, out Dictionary<int, List<item_data>>? pages)) table[skill] = pages = [];
        if (!pages.TryGetValue(nEquipPage, out List<item_data>? plates)) pages[nEquipPage] = plates = [];
        plates.Add(itemMeta);
    }

    /// <summary>Returns the skill to which a buff belongs; 0 if there is none.</summary>
    static int GetSkillMetaIDFromBuffMetaID(int nBuffMetaID) =>
        MetaTable.Instance.Get<buff_data>(nBuffMetaID)?.Level_data_list?.FirstOrDefault()?.Condition_value ?? 0;
}
