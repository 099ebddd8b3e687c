/*
 * Keeps the equipped union skill of each slot and the lists of open ones, both keyed by the slot
 * in the skill's table row. SetUnionSkillInfo replaces the equipped skills but merges the open
 * ones into what is there; the two Add methods apply single changes. Whatever touches the equipped
 * skills ends in RefreshUnion, which announces the change through MessageSender.
 */
using ardo_msg_area;
using Ardo.Data;
using Ardo.Wire;
using unionskill_meta;

namespace Ardo.Combat;

// Union skills: buffs that the characters of an account share.
public sealed partial class BuffManager
{
    readonly Dictionary<EquipSlotType_e, int> m_unionSkillEquipDic = [];
    readonly Dictionary<EquipSlotType_e, List<int>> m_unionSkillOpenDic = [];

    /// <summary>Sum of the levels of all characters of the account.</summary>
    public int UnionSkillCharLevel { get; private set; }

    public void SetUnionSkillInfo(sa_unionskill_info info)
    {
        UnionSkillCharLevel = info.Sum_char_lv;
        // After a lost connection, this may differ from what the client has equipped, since the answer may have been lost, too.
        m_unionSkillEquipDic.Clear();
        // If two ids share a slot, TryAdd keeps the first, whereas AddEquipUnionSkill overwrites.
        foreach (unionskill_data row in Rows(info.Equip_infos)) m_unionSkillEquipDic.TryAdd(row.Equip_slot, row.Meta_id);
        // The open lists aren't cleared, so this check keeps a repeated message from listing an id
        // twice.
        foreach (unionskill_data row in Rows(info.Open_infos))
            if (!GetUnionOpenSkills(row.Equip_slot).Contains(row.Meta_id)) Open(row);
        RefreshUnion();
        MessageSender.Instance.UnionSkillInfo(info.Sum_char_lv, info.Equip_infos ?? [], info.Open_infos ?? []);
    }

    public void AddEquipUnionSkill(int nMetaId)
    {
        if (MetaTable.Instance.Get<unionskill_data>(nMetaId) is { } row) m_unionSkillEquipDic[row.Equip_slot] = nMetaId;
        RefreshUnion();
    }

    public void AddOpenUnionSkill(int nMetaId)
    {
        if (MetaTable.Instance.Get<unionskill_data>(nMetaId) is { } row) Open(row);
    }

    public List<int> GetUnionEquipSkills() => [.. m_unionSkillEquipDic.Values.Where(id => id != 0)];

    /// <summary>
    /// Returns 0 for a slot without an entry.
    /// </summary>
    public int GetUnionSkillEquiped(EquipSlotType_e slot) => m_unionSkillEquipDic.GetValueOrDefault(slot);

    /// <summary>
    /// Hands out the stored list itself, so changing it changes the manager; an unknown slot gives
    /// a new list that isn't stored.
    /// </summary>
    public List<int> GetUnionOpenSkills(EquipSlotType_e slot) => m_unionSkillOpenDic.GetValueOrDefault(slot) ?? [];

    public List<int> GetUnionAllOpenSkills() => [.. m_unionSkillOpenDic.Values.SelectMany(ids => ids)];

    /// <summary>
    /// A null list counts as empty, and OfType drops ids that have no table row.
    /// </summary>
    static IEnumerable<unionskill_data> Rows(List<int>? ids) => (ids ?? []).Select(id => MetaTable.Instance.Get<unionskill_data>(id)).OfType<unionskill_data>();

    static void RefreshUnion()
    {
        if (DataManager.Instance.Player?[SyncVar.UNIT_INSTANT_ID] is { } player) MessageSender.Instance.GameBuffInfoRefresh(player, 0, bAttach: false, 0);
    }

    void Open(unionskill_data row) => m_unionSkillOpenDic.GetOrCreateValue(row.Equip_slot).Add(row.Meta_id);
}
