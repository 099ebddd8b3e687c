using System.Collections.Frozen;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Wire;
using ardo_define;
using character_meta;
using money_meta;
using skill_meta;

namespace Ardo.Combat;

// The data of the skill window: the skills of each tab, the selected deck, and the points spent.
public sealed partial class SkillUI
{
    const string APPLY_EVERY_ROLE = "CheckApplyEveryRole_";

    /// <summary>Icons of the weapons on the tabs; empty for weapons without an icon.</summary>
    public static readonly FrozenDictionary<WeaponType_e, string> dicWeaponIcon = new Dictionary<WeaponType_e, string>
    {
        [WeaponType_e.Longsword] = "tap_icon_wa_sword", [WeaponType_e.Ax] = "tap_icon_wa_axe", [WeaponType_e.Mace] = "tap_icon_cl_mace",
        [WeaponType_e.Wand] = "tap_icon_cl_wand",
        [WeaponType_e.Longbow] = "tap_icon_ar_longbow", [WeaponType_e.Crossbow] = "tap_icon_ar_crossbow", [WeaponType_e.Canon] = "tap_icon_ac_cannon",
        [WeaponType_e.Kabbalah] = "tap_icon_ac_bubble", [WeaponType_e.Dualblade] = "tap_icon_bl_dualsword",
        [WeaponType_e.Flyingsword] = "tap_icon_bl_soulblade",
        [WeaponType_e.Orb] = "tap_icon_so_orb", [WeaponType_e.Book] = "tap_icon_so_book", [WeaponType_e.Scimitar] = "", [WeaponType_e.Dagger] = "",
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<Role_e, string> dicRoleIcon = new Dictionary<Role_e, string>
    {
        [Role_e.Tanker] = "tap_icon_part2", [Role_e.Dealer] = "tap_icon_part1", [Role_e.Supporter] = "tap_icon_part3",
    }.ToFrozenDictionary();

    /// <summary>The skill types of the weapon tab (for each of the two weapons) and of the role tab (for each of the two roles).</summary>
    static readonly SkillType_e[] s_weaponKinds = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special], s_roleKinds = [SkillType_e.RoleGeneral,
        SkillType_e.RolePassive];

    readonly eSecondType[] m_secondType = [eSecondType._End, eSecondType._End];
    readonly Dictionary<eSecondType, Node> m_dicBadgeIcon = [];

    int m_curDeck = -1, m_curRole = -1, m_curWeapon = -1;
    bool m_isChekedApplyEveryRole;
    List<skill_data> m_listFiltered = [];

    static IPlayerUnit? Player => DataManager.Instance.Player;

    static character_data? Character => Player is { } player ? MetaTable.Instance.Get<character_data>(player.UnitMetaData.Unit_ex_meta_id) : null;

    static int Level => Player?[SyncVar.UNIT_LEVEL] ?? 0;

    static bool CanSwap => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Swap);

    /// <summary>Returns the icon of a weapon. For a weapon without an icon, returns that of its first normal attack.</summary>
    internal static string WeaponIcon(WeaponType_e weapon) =>
        dicWeaponIcon.GetValueOrDefault(weapon) is { Length: > 0 } sign ? sign : SkillManager.Instance.NormalIcon(weapon);

    static WeaponType_e Weapon(int number) => (number == 0 ? Character?.Weapon_type1 : Character?.Weapon_type2) ?? 0;

    static Role_e Role(int number) => (number == 0 ? Character?.Role1 : Character?.Role2) ?? 0;

    static bool IsRole(eSecondType second) => second >= eSecondType._Role;

    /// <summary>Returns the skill type of a sub-tab, and its weapon or role.</summary>
    static (SkillType_e Type, WeaponType_e Weapon, Role_e Role) Of(eSecondType second)
    {
        int at = IsRole(second) ? second - eSecondType._Role : (int)second;
        return IsRole(second) ? (s_roleKinds[at % 2], 0, Role(at / 2)) : (s_weaponKinds[at % 3], Weapon(at / 3), 0);
    }

    static IEnumerable<skill_data> SkillsOf(SkillType_e type, WeaponType_e weapon, Role_e role) =>
        Skills.p_dicSkill.Values
            .Where(skill => skill.SkillType == type && (weapon == 0 || skill.Weapon_type == weapon) && (role == 0 || skill.Role_type == role));

    void Data_Initialize()
    {
        eSecondType[] order = [.. Enum.GetValues<eSecondType>().Distinct().Where(second => second != eSecondType._End)];
        for (int i = 0; i < order.Length; i++) m_dicBadgeIcon[order[i]] = m_objBadgeIcon[i];
        m_isChekedApplyEveryRole = Data_LoadCheckApplyEveryRole();
    }

    static bool Data_LoadCheckApplyEveryRole() => Player is not { } player || Preferences.GetInt(APPLY_EVERY_ROLE + player.UnitName, 1) == 1;

    void Data_SaveCheckApplyEveryRole()
    {
        if (Player is { } player) Preferences.Set(APPLY_EVERY_ROLE + player.UnitName, m_isChekedApplyEveryRole ? 1 : 0);
    }

    void Data_ChangeApplyEveryRole() => m_isChekedApplyEveryRole = !m_isChekedApplyEveryRole;

    /// <summary>Selects the equipped weapon and the current role when the window opens.</summary>
    void Data_GetPlayerSetting(out eSecondType initRole, out eSecondType initWeapon)
    {
        WeaponType_e? held = ItemManager.GetWeaponDataFromDbID(DataManager.Instance.Access<Equip>().GetWeapon(1))?.Weapon_type;
        m_curRole = Player?[SyncVar.PC_ROLE] == (int)Role(0) ? 0 : 1;
        m_curWeapon = held is null || held == Weapon(0) || !CanSwap ? 0 : 1;
        Data_UpdateDeck();
        initRole = m_curRole == 0 ? eSecondType.FirstRole : eSecondType.SecondRole;
        initWeapon = m_curWeapon == 0 ? eSecondType.FirstActive : eSecondType.SecondActive;
    }

    void Data_UpdateBadge()
    {
        foreach ((eSecondType second, Node badge) in m_dicBadgeIcon)
        {
            (SkillType_e type, WeaponType_e weapon, Role_e role) = Of(second);
            badge.Active = Skills.IsActiveTypeBadge(type, weapon, role);
        }
    }

    /// <summary>Fills the list with the skills of a sub-tab. Returns the index of the deck whose skills are marked as equipped.</summary>
    int Data_SetSkillList(int menuIndex, eSecondType second)
    {
        if (menuIndex is not (0 or 1)) return Data_GetDeckCodeIndex(menuIndex);
        m_secondType[menuIndex] = second;
        (SkillType_e type, WeaponType_e weapon, Role_e role) = Of(second);
        m_listFiltered = [.. SkillsOf(type, weapon, role).OrderBy(skill => skill.LevelLimit).ThenBy(skill => skill.Meta_id)];
        return Data_GetDeckCodeIndex(menuIndex);
    }

    /// <summary>Returns the index of the open sub-tab's deck. Weapon sub-tabs always use the decks of the first role.</summary>
    int Data_GetDeckCodeIndex(int menuIndex)
    {
        if (menuIndex is not (0 or 1)) return 0;
        eSecondType second = m_secondType[menuIndex];
        if (second == eSecondType._End) return SkillManager.GetSkillCodeIndex(m_curDeck, m_curRole, m_curWeapon);
        return IsRole(second)
            ? SkillManager.GetSkillCodeIndex(m_curDeck, second < eSecondType.SecondRole ? 0 : 1, SkillManager.ROLE_DECK_INDEX_WEIGHT)
            : SkillManager.GetSkillCodeIndex(m_curDeck, 0, second < eSecondType.SecondActive ? 0 : 1);
    }

    /// <summary>Updates the displayed deck, role and weapon. Returns whether any of them has changed.</summary>
    bool Data_SetDeckValues(int deck, Role_e role, WeaponType_e weaponType)
    {
        (int, int, int) before = (m_curDeck, m_curRole, m_curWeapon);
        m_curDeck = deck;
        if (role != 0) m_curRole = role == Role(0) ? 0 : 1;
        if (weaponType is not (0 or WeaponType_e._END)) m_curWeapon = weaponType == Weapon(0) ? 0 : 1;
        return before != (m_curDeck, m_curRole, m_curWeapon);
    }

    /// <summary>The skill points that the character has spent on weapon skills.</summary>
    public static int UsedWeaponPoints => Data_GetUsedSkillPoint(eTabType.Weapon, 0);

    /// <summary>Returns the points spent on a skill type; 0 stands for all types of the tab. The first level of a skill is free.</summary>
    static int Data_GetUsedSkillPoint(eTabType type, SkillType_e skillType) => type switch
    {
        eTabType.Weapon => (skillType == 0 ? s_weaponKinds : [skillType]).SelectMany(kind => SkillsOf(kind, 0, 0)).Sum(Used),
        eTabType.Role => (skillType == 0 ? s_roleKinds : [skillType]).SelectMany(kind => SkillsOf(kind, 0, 0)).Sum(Used),
        _ => 0,
    };

    static int Data_GetUsedRolePoint(Role_e role) => s_roleKinds.SelectMany(kind => SkillsOf(kind, 0, role)).Sum(Used);

    static int Used(skill_data skill) => Skills.GetSkillInfo(skill.Meta_id) is { Skill_level_index: >= 2 and var level } && Level >= skill.LevelLimit
        ? SkillSteps.PriceOf(skill, 1, level).Amount : 0;

    void Data_UpdateDeck() => m_curDeck = (Player?[SyncVar.PC_SKILL_CURRENT_DECK] ?? 0) - 1;

    static money_type_e Data_GetMoneyType(Role_e role) => GameDataFunc.GetMoneyTypeFromRoleType(role);
}
