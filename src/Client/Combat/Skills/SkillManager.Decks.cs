using System.Collections.Frozen;
using ardo_define;
using ardo_msg_area;
using ardo_msg_skill;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using skill_meta;

namespace Ardo.Combat;

// There are 18 skill decks: three presets with two roles each. Each role has a deck for the first weapon, for the second weapon and for role skills.
public sealed partial class SkillManager
{
    /// <summary>Index of the deck for role skills among the three decks of a preset and role. Decks 0 and 1 belong to the two weapons.</summary>
    public const int ROLE_DECK_INDEX_WEIGHT = 2;

    const int DECKS = 18, ACTIVE_SLOTS = 3, DECK_CHANGED = 21228;

    /// <summary>For each skill type: its first slot in a deck, the number of its slots, and the index of its first slot in the list of unlock levels.</summary>
    static readonly FrozenDictionary<SkillType_e, (int First, int Count, int Opens)> s_dicSlots = new Dictionary<SkillType_e, (int, int, int)>
    {
        [SkillType_e.Active] = (1, 3, 0),
        [SkillType_e.RelateActive] = (4, 3, 3),
        [SkillType_e.Special] = (7, 1, 6),
        [SkillType_e.RoleGeneral] = (1, 3, 7),
        [SkillType_e.RolePassive] = (7, 3, 10),
    }.ToFrozenDictionary();

    readonly Dictionary<int, Dictionary<int, skill_data>> m_dicDeck = [];

    /// <summary>Returns the index of a deck among all 18; -1 if an argument is out of range.</summary>
    public static int GetSkillCodeIndex(int deckNum, int roleNum, int itemNum) =>
        deckNum is < 0 or > 2 || roleNum is < 0 or > 1 || itemNum is < 0 or > 2 ? -1 : deckNum * 6 + roleNum * 3 + itemNum;

    /// <summary>Returns the index of the deck that the player uses now, for a weapon or for role skills.</summary>
    public int GetCurrentDeckIndex(int weaponNum)
    {
        if (Player is not { } player) return -1;
        if (player[SyncVar.UNIT_META_ID_DISPLAY] > 0) return GetSkillCodeIndex(0, 0, weaponNum);
        int role = player[SyncVar.PC_ROLE] == (int)(Character?.Role1 ?? 0) ? 0 : 1;
        return GetSkillCodeIndex(player[SyncVar.PC_SKILL_CURRENT_DECK] - 1, role, weaponNum);
    }

    public IReadOnlyDictionary<int, skill_data> GetDeck(int deck, int role, int weapon) => GetDeckByIndex(GetSkillCodeIndex(deck, role, weapon));

    /// <summary>Returns the skills of a deck by slot. If two skills have the same slot, the first skill counts.</summary>
    public IReadOnlyDictionary<int, skill_data> GetDeckByIndex(int index)
    {
        if (m_dicDeck.TryGetValue(index, out Dictionary<int, skill_data>? known)) return known;
        Dictionary<int, skill_data> deck = [];
        if (index is < 0 or >= DECKS || m_listSkillInfo.Count == 0) return deck;
        foreach (Skillinfo record in m_listSkillInfo)
            if (record.Equip_infos?.Count > index && record.Equip_infos[index] > 0 && p_dicSkill.TryGetValue(record.Skill_meta_id, out skill_data? skill))
                deck.TryAdd(record.Equip_infos[index], skill);
        return m_dicDeck[index] = deck;
    }

    public bool IsEquipSkill(int deck, int metaId) => GetDeckByIndex(deck).Values.Any(skill => skill.Meta_id == metaId);

    /// <summary>Returns the skill in a slot of the current deck; null if it is empty.</summary>
    public skill_data? GetCurrectDeckSkill(int weaponNum, int index) => GetDeckByIndex(GetCurrentDeckIndex(weaponNum)).GetValueOrDefault(index);

    /// <summary>Returns the skill of a skill button: the main skill for link 0, the linked skill for link 1.</summary>
    public skill_data? GetActiveSkill(int link, int index) => GetCurrectDeckSkill(CurWeaponNum, index + link * ACTIVE_SLOTS + 1);

    public skill_data? GetSpecialSkill() => GetCurrectDeckSkill(CurWeaponNum, s_dicSlots[SkillType_e.Special].First);

    public skill_data? GetRoleSkill(int index) => GetCurrectDeckSkill(ROLE_DECK_INDEX_WEIGHT, index + 1);

    /// <summary>Returns the role skill, or null if the character's level is too low for the skill or its slot.</summary>
    public skill_data? GetOpenRoleSkill(int index)
    {
        (_, _, int opening) = s_dicSlots[SkillType_e.RoleGeneral];
        int place = ConfigManager.Instance?.GetSlotOpenLevel_Skill().list.ElementAtOrDefault(opening + index)?.openLevel ?? 0;
        return GetRoleSkill(index) is { } skill && Player?.Level >= Math.Max(skill.LevelLimit, place) ? skill : null;
    }

    public static void ReqSkillEquip(int metaId, SKILL_DECK_e deck, int slot) => NetworkManager.Instance?.cq_skill_equip(metaId, deck, (sbyte)slot);

    /// <summary>Puts a skill into the slot that the server reports. The skill that was in that slot before takes the new skill's old slot.</summary>
    public void UpdateSkillInfo(sa_skill_equip skillInfo)
    {
        if (skillInfo.Skill_equip_slot_info_1 is not { } place || MetaTable.Instance.Get<skill_data>(place.Skill_meta_id) is not { } skill) return;
        if (skill.SkillType != SkillType_e.Soul) SetSlot(skill, (int)place.Skill_deck, place.Skill_slot);
        MessageSender.Instance.SkillChangeEquip(skill.Meta_id);
    }

    public static void ChangeSkillDeck()
    {
        MessageSender.Instance.SkillChangeDeck();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: true);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(DECK_CHANGED, Player?[SyncVar.PC_SKILL_CURRENT_DECK]));
    }

    /// <summary>Puts learned skills into the free slots of the first preset. Skills with the highest level requirement come first.</summary>
    public void AutoEquipSkill()
    {
        if (m_isTransformed || Character is not { } row) return;
        for (int role = 0; role < 2; role++)
        {
            for (int item = 0; item < 2; item++)
            {
                WeaponType_e weapon = item == 0 ? row.Weapon_type1 : row.Weapon_type2;
                AutoEquip(GetSkillCodeIndex(0, role, item), p_dicSkill.Values.Where(skill => skill.Weapon_type == weapon && !IsOfRole(skill)));
            }
            Role_e own = role == 0 ? row.Role1 : row.Role2;
            if (IsOpen(DisplayUIType_e.Skill_Role))
                AutoEquip(GetSkillCodeIndex(0, role, ROLE_DECK_INDEX_WEIGHT), p_dicSkill.Values.Where(skill => skill.Role_type == own && IsOfRole(skill)));
        }
    }

    static bool IsOfRole(skill_data skill) => skill.SkillType is SkillType_e.RoleGeneral or SkillType_e.RolePassive;

    void AutoEquip(int deckIndex, IEnumerable<skill_data> listSkill)
    {
        Dictionary<int, skill_data> deck = (Dictionary<int, skill_data>)GetDeckByIndex(deckIndex);
        int level = Player?.Level ?? 0;
        List<ConfigManager.SlotOpenLevel_Skill.SlotOpenLevelList> opens = ConfigManager.Instance?.GetSlotOpenLevel_Skill().list ?? [];
        foreach (skill_data skill in listSkill.Where(skill => skill.LevelLimit <= level).OrderByDescending(skill => skill.LevelLimit).ToArray())
        {
            if (IsEquipSkill(deckIndex, skill.Meta_id)) continue;
            (int first, int count, int opening) = s_dicSlots[skill.SkillType];
            int free = Enumerable.Range(0, count)
                .Where(i => opens.ElementAtOrDefault(opening + i)?.openLevel <= level && !deck.ContainsKey(first + i)).Append(-1).First();
            if (free < 0) continue;
            deck[first + free] = skill;
            ReqSkillEquip(skill.Meta_id, (SKILL_DECK_e)deckIndex, first + free);
        }
    }

    void SetSlot(skill_data skill, int deck, int slot)
    {
        m_dicDeck.Remove(deck);
        if (slot == 0 || Own.Find(record => record.Skill_meta_id == skill.Meta_id) is not { } target || (uint)deck >= (uint)target.Equip_infos.Count) return;
        sbyte old = target.Equip_infos[deck];
        if (Own.Find(record => record.Equip_infos?.ElementAtOrDefault(deck) == slot) is { } occupant) occupant.Equip_infos[deck] = old;
        target.Equip_infos[deck] = (sbyte)slot;
        if (!p_dicSkill.ContainsKey(skill.Meta_id) || deck != GetCurrentDeckIndex(IsOfRole(skill) ? ROLE_DECK_INDEX_WEIGHT : CurWeaponNum)) return;
        foreach (int changed in (int[])[old, slot])
        {
            if (changed <= 0) continue;
            if (skill.SkillType == SkillType_e.Special) MessageSender.Instance.GameChangeSpecialSkill();
            else if (!IsOfRole(skill))
                MessageSender.Instance.GameChangeSkillActive((short)(skill.SkillType == SkillType_e.RelateActive ? 1 : 0), (short)(changed - 1),
                    bCheckCoolTime: true);
        }
    }
}
