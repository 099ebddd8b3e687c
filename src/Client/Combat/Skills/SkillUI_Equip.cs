/*
 * Shows the skills of one deck in its slots and reports clicks on them as messages; the skill
 * window decides what a click does. Initialize gives each icon its skill type, slot number and
 * opening level, and must run before the other methods because it fills the shared icon list.
 * UpdateInfos then puts the skills of the given deck, role and weapon into the icons, and
 * SelectFromType and ShowEquipEffect search the same icons by type or by skill. A short notice and
 * a popup tell the player about a new role or a point bonus.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The slots of the displayed skill deck, and the buttons of the deck presets.</summary>
public sealed class SkillUI_Equip : Component
{
    const int NOW_AS = 21220, NOTICE_SECONDS = 2;

    /// <summary>
    /// Skill type of each weapon slot by position. It has seven entries, so m_iconActive can't hold
    /// more icons than that.
    /// </summary>
    static readonly SkillType_e[] ACTIVE_SLOT_SKILLTYPE =
        [SkillType_e.Active, SkillType_e.Active, SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.RelateActive,
            SkillType_e.RelateActive, SkillType_e.Special];

    public List<SkillIconExtra> m_iconActive = [], m_iconRole = [], m_iconPassive = [];

    /// <summary>Icons that don't depend on the deck: dodge, weapon swap and normal attack.</summary>
    public Sprite m_iconDodge = null!, m_iconSwap = null!, m_sprAtkIcon = null!;

    public Button m_btnSwap = null!, m_btnCheckApplyEveryRole = null!;
    public Node m_sprCheckApplyEveryRole = null!, m_objNotice = null!;
    public Label m_lbNotcie = null!;
    public UIToggleGroup m_tabRole = null!;

    /// <summary>The slots for weapon skills and for role skills; only one group is visible.</summary>
    public List<Node> m_weaponBackground = [], m_roleBackground1 = [];

    public List<Deck> m_listDeck = [];

    /// <summary>
    /// Holds the icons in the order of their preparation: weapon, general role and passive role
    /// slots. Prepare relies on this order for the opening levels.
    /// </summary>
    readonly List<SkillIconExtra> m_listIcons = [];

    /// <summary>
    /// The row in front: 0 for active skills, 1 for linked ones.
    /// </summary>
    int m_frontIndex;
    /// <summary>
    /// The swap skill shown last. OnClickSlot derives the displayed weapon from it.
    /// </summary>
    skill_data? m_swap;
    Routine? m_coNotcie;

    static int Level => DataManager.Instance.Player?[SyncVar.UNIT_LEVEL] ?? 0;

    static character_meta.character_data? Character =>
        DataManager.Instance.Player is { } player ? MetaTable.Instance.Get<character_meta.character_data>(player.UnitMetaData.Unit_ex_meta_id) : null;

    public void Initialize()
    {
        for (int i = 0; i < m_iconActive.Count; i++) Prepare(m_iconActive, i, ACTIVE_SLOT_SKILLTYPE[i], firstSlot: 1);
        for (int i = 0; i < m_iconRole.Count; i++) Prepare(m_iconRole, i, SkillType_e.RoleGeneral, firstSlot: 1);
        // General and passive role skills share one deck, so the passive slots are numbered from 7
        // while the general ones start at 1.
        for (int i = 0; i < m_iconPassive.Count; i++) Prepare(m_iconPassive, i, SkillType_e.RolePassive, firstSlot: 7);
        m_btnSwap.Clicked.Add(MessageSender.Instance.SkillChangeWeaponSkillUI);
        m_btnCheckApplyEveryRole.Clicked.Add(MessageSender.Instance.SkillChangeApplyEveryRole);
        m_tabRole.SetEvent(static (_, value) =>
        {
            if (value) MessageSender.Instance.SkillChangeRoleSkillUI();
        });
        for (int i = 0; i < m_listDeck.Count; i++) m_listDeck[i].Initialize(i + 1);
        m_iconDodge.SpriteName = SkillManager.Instance.GetExtraSkill(SkillType_e.Dodge)?.IconPath ?? "";
        m_objNotice.Active = false;
    }

    public void UpdateInfos(int deck, int role, int weapon)
    {
        // Raises no event, because the event would ask the window to switch to the other role
        // while it is only drawing the current one.
        m_tabRole.Check(role, bUseEvent: false);
        // If there is no swap skill for this weapon, the one found earlier is kept.
        m_swap = SkillManager.Instance.GetExtraSkillByIndex(SkillType_e.Swap, weapon) ?? m_swap;
        m_iconSwap.SpriteName = m_swap?.IconPath ?? "";
        IReadOnlyDictionary<int, skill_data> ofWeapon = SkillManager.Instance.GetDeck(deck, role, weapon), ofRole = SkillManager.Instance.GetDeck(deck, role,
            SkillManager.ROLE_DECK_INDEX_WEIGHT);
        // A slot without an entry in the deck gets null, which empties an icon that still shows a
        // skill of the previous deck.
        m_iconActive.ForEach(icon => icon.Set(ofWeapon.GetValueOrDefault(icon.Slot), Level));
        foreach (SkillIconExtra icon in m_iconRole.Concat(m_iconPassive)) icon.Set(ofRole.GetValueOrDefault(icon.Slot), Level);
        m_sprAtkIcon.SpriteName = SkillManager.Instance.GetNormalSkillWithWeapon(weapon, 0)?.IconPath ?? "";
    }

    public void UpdateApplyEveryRole(bool isChecked) => m_sprCheckApplyEveryRole.Active = isChecked;

    public void UpdateRoleBackground(bool isActive)
    {
        m_roleBackground1.ForEach(part => part.Active = isActive);
        m_weaponBackground.ForEach(part => part.Active = !isActive);
    }

    /// <summary>Marks the slots that accept this skill type.</summary>
    public void SelectFromType(SkillType_e skillType) => m_listIcons.ForEach(icon => icon.UpdateSelect(icon.SkillType == skillType, Level));

    public void ShowEquipEffect(int skillMetaId)
    {
        foreach (SkillIconExtra icon in m_listIcons.Where(icon => icon.SkillMeta?.Meta_id == skillMetaId)) icon.ShowEffect();
    }

    /// <summary>Moves the row with this skill type in front of the other row.</summary>
    public void MoveActiveIcons(SkillType_e skillType)
    {
        // Special and role skills have no row of their own here, so they leave the order
        // unchanged.
        int front = skillType switch { SkillType_e.Active => 0, SkillType_e.RelateActive => 1, _ => m_frontIndex };
        if (front == m_frontIndex) return;
        m_frontIndex = front;
        // Dividing by the row length gives 0 for the icons of the first row and 1 for those of the
        // second. With three icons to a row, icon 4 gives 4 / 3 = 1.
        for (int i = 0; i < 2 * SkillManager.BASE_ACTIVE_SKILL_COUNT; i++) m_iconActive[i].Move(toFront: i / SkillManager.BASE_ACTIVE_SKILL_COUNT == front);
    }

    public void UpdateDeckState() => m_listDeck.ForEach(deck => deck.UpdateState());

    public void FeedbackRoleMessage(int roleNum)
    {
        m_lbNotcie.Text = LocalizeText.Translation(NOW_AS, GameDataFunc.GetRolTypeName((roleNum == 0 ? Character?.Role1 : Character?.Role2) ?? 0));
        // A routine that is still running would hide the new notice too early: one started 1.5
        // seconds before would end it after half a second.
        m_coNotcie?.Stop();
        m_coNotcie = StartRoutine(coNotice());
    }

    public void BuffLevelUpMessage(SkillType_e type, bool isFirstLevelUp, int level) =>
        UIManager.Instance?.Open<SkillUI_LevelUpReward, SkillUI_LevelUpReward.SkillLevelUpReward>(
        eUI_TYPE.SkillLevelUpReward, new(type, level, isFirstLevelUp));

    IEnumerator coNotice()
    {
        // Switching off first makes the node become active again even if the previous notice is
        // still visible.
        m_objNotice.Active = false;
        m_objNotice.Active = true;
        yield return Wait.Seconds(NOTICE_SECONDS);
        m_objNotice.Active = false;
    }

    void Prepare(List<SkillIconExtra> row, int index, SkillType_e type, int firstSlot)
    {
        SkillIconExtra icon = row[index];
        // The number of icons prepared so far is this icon's position in the list of opening
        // levels, so the icon is added only afterwards. A slot without an entry opens at level 0.
        int opens = ConfigManager.Instance.GetSlotOpenLevel_Skill().list.ElementAtOrDefault(m_listIcons.Count)?.openLevel ?? 0;
        icon.Initialize(type, firstSlot + index, index + 1, opens);
        icon.btnClick.Clicked.Add(() => OnClickSlot(icon));
        m_listIcons.Add(icon);
    }

    void OnClickSlot(SkillIconExtra icon)
    {
        if (Character is not { } row) return;
        // The message names the weapon that the swap skill doesn't belong to. Without a swap skill
        // it is the character's first weapon.
        WeaponType_e weapon = m_swap?.Weapon_type == row.Weapon_type1 ? row.Weapon_type2 : row.Weapon_type1;
        // The skill is null for an empty slot. The click is sent all the same, because an empty
        // slot is a valid target for the selected skill.
        MessageSender.Instance.SkillSelectItem(SkillUI.eSelectType.Equip, icon.SkillMeta!, icon.SkillType,
            m_tabRole.SelectedIndex == 1 ? row.Role2 : row.Role1, weapon, icon.Slot);
    }
}
