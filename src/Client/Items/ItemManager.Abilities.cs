using ability_meta;
using abilitypackage_meta;
using ardo_define;
using Ardo.Data;
using buff_meta;
using item_meta;
using reinforce_meta;
using skill_meta;

namespace Ardo.Items;

// Lists the abilities of items.
public sealed partial class ItemManager
{
    /// <summary>
    /// Returns an item's abilities including reinforcement. Transcendence increases only the item's own abilities, not those of the reinforcement.
    /// </summary>
    public List<Ability> GetTotalAbilityList(item_data itemData, int nTranscend, int nReinforceLevel)
    {
        List<Ability> list = GetAbilityList(itemData, nTranscend);
        SetAbilityList(MetaTable.Instance.Get<ability_data>(GetReinforceAbilityMetaID(itemData.Reinforce_meta_id, nReinforceLevel)), list);
        return list;
    }

    public List<Ability> GetAbilityList(item_data itemData, int nTranscend)
    {
        List<Ability> list = itemData.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate
            ? GetPlateAbilityList(itemData) : GetAbilityList(itemData.Basic_ability_meta_id);
        float factor = (TranscendAbility * nTranscend) + 1;
        return [.. list.Select(line => line with { fValue = line.fValue * factor })];
    }

    public static List<Ability> GetPlateAbilityList(item_data itemData) => GetAbilityFromAbilityPackage(itemData.Extra_value);

    /// <summary>Returns the abilities of a package, of its buffs and of its special part.</summary>
    public static List<Ability> GetAbilityFromAbilityPackage(int nAbilityPackageMetaID) =>
        MetaTable.Instance.Get<abilitypackage_data>(nAbilityPackageMetaID) is not { } package ? [] :
    [
        .. GetAbilityList(package.Ability_meta_id),
        .. GetBuffAbilityList(package.Buff_meta_id1, bSpecial: false),
        .. GetBuffAbilityList(package.Buff_meta_id2, bSpecial: false),
        .. GetAbilityList(package.S_ability_meta_id, bSpecial: true),
        .. GetBuffAbilityList(package.S_buff_meta_id, bSpecial: true),
    ];

    /// <summary>Returns the abilities of a buff's first level, restricted to the class of the buff's skill.</summary>
    public static List<Ability> GetBuffAbilityList(int nBuffMetaId, bool bSpecial)
    {
        if (MetaTable.Instance.Get<buff_data>(nBuffMetaId) is not { Level_data_list: [{ } level, ..] } buff) return [];
        List<Ability> list = [];
        SetAbilityList(MetaTable.Instance.Get<ability_data>(level.Ability_meta_id), list, buff.BuffName, bSpecial, bNeedMatchJob: true,
            MetaTable.Instance.Get<skill_data>(level.Condition_value)?.Roleskill_job_type ?? 0);
        return list;
    }

    /// <summary>Returns the id of the ability for a reinforcement level; 0 if the table doesn't have this level.</summary>
    public static int GetReinforceAbilityMetaID(int nReinforceMetaID, int nReinforceLevel) =>
        MetaTable.Instance.Get<reinforce_data>(nReinforceMetaID)?.Levelinfos?.ElementAtOrDefault(nReinforceLevel)?.Ability_meta_id ?? 0;

    /// <summary>Returns the stats of an ability.</summary>
    public static List<Ability> GetAbilityList(int nAbilityMetaId, bool bSpecial = false)
    {
        List<Ability> list = [];
        SetAbilityList(MetaTable.Instance.Get<ability_data>(nAbilityMetaId), list, bSpecial: bSpecial);
        return list;
    }

    /// <summary>Adds the stats of a row to a list; a stat that is in the list already is increased.</summary>
    static void SetAbilityList(ability_data? abilityMeta, List<Ability> listAbility, string strName = "", bool bSpecial = false,
        bool bNeedMatchJob = false, JobType_e eJob = 0)
    {
        if (abilityMeta is null) return;
        foreach ((StatType_e type, int value) in Stat.GetStats(abilityMeta))
        {
            Ability line = new(type, value, abilityMeta.Combat_power, strName, OptionGrade_e.GradeA, bSpecial, bNeedMatchJob, eJob);
            int known = listAbility.FindIndex(other => other.eStatType == type);
            if (known < 0) listAbility.Add(line);
            else listAbility[known] = line with
            {
                fValue = line.fValue + listAbility[known].fValue, nCombatPower = line.nCombatPower + listAbility[known].nCombatPower,
            };
        }
    }
}
