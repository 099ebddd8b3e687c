/*
 * Runs the skill window: it turns clicks and server results into updates of the list, the details,
 * the deck slots, the soul tab and the tab for advanced jobs. A tab click goes through ChangeMenu
 * or the sub-tab handlers to ChangeSecond, which filters the skills and selects the first one.
 * Clicks in the list or on a slot arrive as messages in OnSelectItem, which either sends an equip
 * request or only shows details; OnEquipped redraws once the result message comes. The displayed
 * deck, role and weapon are shared by these steps, and ShowDeck passes them to the slots. The
 * displayed role is requested from the server only when the window is left.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using changejob_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>
/// The skill window: the player levels up skills and puts them into decks. The list is on the left, details of the selected skill on the right.
/// </summary>
public sealed partial class SkillUI : UIBaseMenuCommon
{
    const int NOTHING_SPENT = 1316;

    const string POINTS = "{0}P";

    public UIToggleGroup m_tabType = null!;

    /// <summary>The groups of sub-tabs: first those for the skill types of the two weapons, then those for the skill types of the two roles.</summary>
    public List<UIToggleGroup> m_tabSecondType = [];

    public SkillUI_SkillList m_skillList = null!;
    public SkillUI_Info m_info = null!;
    public SkillUI_Equip m_equip = null!;
    public SkillUI_Soul m_soul = null!;
    public SkillUI_Ex m_ex = null!;
    public Label m_lbActivePoint = null!, m_lbRelatePoint = null!, m_lbSpecialPoint = null!, m_lbExPoint = null!, m_lbFirstRolePoint = null!,
        m_lbSecondRolePoint = null!;
    public Button m_btnSkillReset = null!, m_btnRoleReset = null!;
    public List<Sprite> m_listFirstWeaponIcon = [], m_listSecondWeaponIcon = [], m_listFirstRoleIcon = [], m_listSecondRoleIcon = [];

    /// <summary>The badges of the sub-tabs, in their order.</summary>
    public List<Node> m_objBadgeIcon = [];

    public Node m_objTabSoul = null!, m_objTabEx = null!;

    /// <summary>The displays of skill points for the weapon tab and for the role tab.</summary>
    public List<Node> m_objPoints = [];

    /// <summary>
    /// Origin of the last selection. SendEquipSkill reads it to tell a slot click that follows a
    /// list or tab selection from one that follows another slot click.
    /// </summary>
    eSelectType m_selectedType = eSelectType._End;
    skill_data? m_selectedSkillMeta;

    /// <summary>
    /// The values are the toggle indexes of m_tabType. Weapon and Role also serve as indexes into
    /// m_tabSecondType and m_objPoints, so these two must stay 0 and 1.
    /// </summary>
    public enum eTabType
    {
        Weapon = 0,
        Role = 1,
        Soul = 2,
        Ex = 3,
        _End = 4,
    }

    /// <summary>
    /// The numbers are calculated with, so they can't be reordered. Weapon sub-tabs are weapon * 3
    /// + skill type: SecondRelate is 4, and 4 / 3 = 1 gives the second weapon, 4 % 3 = 1 the linked
    /// skills. Role sub-tabs are _Role + role * 2 + skill type: SecondPassive is 13, and 13 - 10 =
    /// 3 gives role 1 and type 1. Toggle indexes of the role group start at 0, so _Role is added or
    /// subtracted at each crossing.
    /// </summary>
    public enum eSecondType
    {
        FirstActive = 0,
        FirstRelate = 1,
        FirstSpecial = 2,
        SecondActive = 3,
        SecondRelate = 4,
        SecondSpecial = 5,
        FirstRole = 10,
        _Role = FirstRole,
        FirstPassive = 11,
        SecondRole = 12,
        SecondPassive = 13,
        _End = 14,
    }

    /// <summary>Where the player has selected a skill: by a tab, in the list, or in a deck slot.</summary>
    public enum eSelectType
    {
        Menu = 0,
        List = 1,
        Equip = 2,
        _End = 3,
    }

    /// <summary>The displayed role, 0 or 1.</summary>
    public int CurRole => m_curRole;

    public bool IsShowBuffDetail => m_info.IsShowDetail();

    int TopTab => m_tabType.SelectedIndex;

    static SkillManager Skills => SkillManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Skill;

    public override void Initialize()
    {
        // Comes first because it loads the check mark for applying skills to both roles, which is
        // passed to m_equip further down.
        Data_Initialize();
        On<Message.SkillSelectItem>(OnSelectItem);
        On<Message.SkillSelectSoulItem>(message => m_info.UpdateInfo(message.skillMeta, playSkill: true));
        On<Message.SkillSelectExItem>(OnSelectExItem);
        On<Message.SkillChangeRoleSkillUI>(OnSwitchRole);
        On<Message.SkillChangeWeaponSkillUI>(OnSwitchWeapon);
        On<Message.SkillChangeEquip>(message => OnEquipped(message.skillMetaId));
        On<Message.SkillChangeApplyEveryRole>(OnApplyEveryRole);
        On<Message.SkillChangeDeck>(OnDeckChanged);
        On<Message.SkillLevelUp>(message => OnLevelUp(message.nSkillMetaID));
        On<Message.SkillLevelUpSoul>(message => OnSoulLevelUp(message.result, message.skillMetaId));
        On<Message.SkillOpenDeck>(m_equip.UpdateDeckState);
        On<Message.SkillBuffCheck>(message => OnBuffCheck(message.type));
        On<Message.SkillExOpen>(message => OnExOpen(message.skillID));
        On<Message.SkillListRefresh>(() => m_tabType.ForceCheck(0));
        // The level present at the start is no growth, so only later changes run OnGrown.
        Watch(() => Level, _ => OnGrown(), skipFirst: true);
        // The player may receive items for a soul skill's level-up while the soul tab is open, so the tab is updated.
        On<Message.InventoryUpdateItemList>(() =>
        {
            if (TopTab == (int)eTabType.Soul) OnRefresh();
        });
        // The initial selection must not trigger the events of a click.
        foreach (UIToggleGroup tabs in m_tabSecondType.Append(m_equip.m_tabRole)) tabs.m_notCallEventAtStarted = true;
        m_tabType.SetEvent(OnChangeTabType);
        m_tabSecondType[0].SetEvent(OnChangeTabWeapon);
        m_tabSecondType[1].SetEvent(OnChangeTabRole);
        m_equip.Initialize();
        m_equip.UpdateApplyEveryRole(m_isChekedApplyEveryRole);
        m_info.Initialize();
        m_soul.Initialize();
        m_ex.Initialize();
        SetIcons(m_listFirstWeaponIcon, WeaponIcon(Weapon(0)));
        SetIcons(m_listSecondWeaponIcon, WeaponIcon(Weapon(1)));
        SetIcons(m_listFirstRoleIcon, dicRoleIcon.GetValueOrDefault(Role(0), ""));
        SetIcons(m_listSecondRoleIcon, dicRoleIcon.GetValueOrDefault(Role(1), ""));
    }

    public override void Destroy()
    {
        // A zone change destroys the open window without closing it, so the role is sent here.
        if (Node.Active) UpdateRole();
        m_skillList.Release();
        m_soul.Release();
        // OnApplyEveryRole changes only the field in memory; the choice is written to the
        // preferences here.
        Data_SaveCheckApplyEveryRole();
    }

    public override void Set()
    {
        // Sets the current deck, role and weapon that the calls below display, so it has to come
        // first.
        Data_GetPlayerSetting(out eSecondType initRole, out eSecondType initWeapon);
        m_tabSecondType[0].Check((int)initWeapon, bUseEvent: false);
        // The role group counts from 0, so SecondRole (12) becomes toggle 2. Events are off in
        // both checks because the weapon tab is opened by the routine below, which then fills the
        // list once.
        m_tabSecondType[1].Check(initRole - eSecondType._Role, bUseEvent: false);
        ShowDeck();
        UpdateUsedSkillPoint();
        StartRoutine(coCheckMenu(0));
    }

    public override eBACK_TYPE Back()
    {
        // Browsing the roles changes only m_curRole. The request for the displayed role is sent on
        // leaving.
        UpdateRole();
        return base.Back();
    }

    protected override void OnClose()
    {
        base.OnClose();
        UpdateRole();
    }

    protected override void OnHide(bool bHide)
    {
        base.OnHide(bHide);
        m_info.OnHide(bHide);
    }

    protected override void OnRefresh()
    {
        m_info.RefreshInfo();
        m_skillList.UpdateBadge();
        m_soul.UpdateBadge();
        Data_UpdateBadge();
    }

    /// <summary>Removes the currencies of roles that the character doesn't have.</summary>
    protected override void InitializeAssets()
    {
        base.InitializeAssets();
        if (Character is not { } row) return;
        foreach (Role_e role in (ReadOnlySpan<Role_e>)[Role_e.Tanker, Role_e.Dealer, Role_e.Supporter])
            if (role != row.Role1 && role != row.Role2) m_listAssets.RemoveAll(asset => asset.Money_type == Data_GetMoneyType(role));
    }

    /// <summary>Selects a tab one frame later, because the tabs aren't ready yet.</summary>
    IEnumerator coCheckMenu(int menuIndex)
    {
        yield return null;
        m_tabType.ForceCheck(menuIndex);
    }

    void OnChangeTabType(int index, bool value)
    {
        // Reacts only to the toggle that is turned on; otherwise the tab being left would be
        // opened again too.
        if (value) ChangeMenu((eTabType)index);
    }

    void OnChangeTabWeapon(int index, bool value)
    {
        if (!value) return;
        m_equip.UpdateRoleBackground(isActive: false);
        ChangeSecond((eSecondType)index);
    }

    void OnChangeTabRole(int index, bool value)
    {
        if (!value) return;
        // ChangeSecond may change m_curRole through the first skill of the new list, so the old
        // value is kept for comparison. Going from the first role's general skills to its passive
        // ones shows no message; going to the second role does.
        int before = m_curRole;
        ChangeSecond(eSecondType._Role + index);
        if (m_curRole != before) m_equip.FeedbackRoleMessage(m_curRole);
    }

    void ChangeMenu(eTabType tab)
    {
        bool lists = tab is eTabType.Weapon or eTabType.Role;
        (m_objTabSoul.Active, m_objTabEx.Active) = (tab == eTabType.Soul, tab == eTabType.Ex);
        m_skillList.Node.Active = m_equip.Node.Active = lists;
        // Soul and Ex have the values 2 and 3, which match neither group, so both groups and both
        // point displays are hidden there.
        for (int i = 0; i < m_tabSecondType.Count; i++) m_tabSecondType[i].Node.Active = m_objPoints[i].Active = i == (int)tab;
        m_equip.UpdateRoleBackground(tab == eTabType.Role);
        if (tab == eTabType.Soul) m_soul.UpdateList();
        else if (tab == eTabType.Ex)
        {
            // m_ex.UpdateInfo sends the message for its chosen skill, and the handler writes that
            // skill into m_info. The panel is therefore switched to advanced skills before.
            m_info.UpdateExInfo();
            m_ex.UpdateInfo();
        }
        else
        {
            UIToggleGroup tabs = m_tabSecondType[(int)tab];
            // Tabs that are shown for the first time select their start index only in the next frame.
            int second = tabs.SelectedIndex == UIToggleGroup.UNCHECKED_INDEX ? tabs.StartIndex : tabs.SelectedIndex;
            ChangeSecond((tab == eTabType.Role ? eSecondType._Role : 0) + second);
            // Selecting the first skill redraws the slots only if deck, role or weapon has
            // changed, so they are drawn here in any case.
            ShowDeck();
        }
    }

    void ChangeSecond(eSecondType second)
    {
        if (second is < 0 or >= eSecondType._End) return;
        // Stores the sub-tab for the open tab and fills m_listFiltered, which the lines below
        // read. The returned deck index decides which entries are marked as equipped.
        int deck = Data_SetSkillList(TopTab, second);
        m_skillList.UpdateList(m_listFiltered, deck);
        // Without this, SelectSkillMeta would skip the details when the new list starts with the
        // skill that was selected before. If the list is empty, nothing stays selected and a slot
        // click can't equip anything.
        m_selectedSkillMeta = null;
        if (m_listFiltered is [var first, ..])
        {
            SelectSkillMeta(eSelectType.Menu, first, first.SkillType, first.Role_type, first.Weapon_type);
            m_equip.SelectFromType(first.SkillType);
        }
        Data_UpdateBadge();
    }

    /// <summary>A click on a list entry and then on a matching deck slot equips the skill. Any other click only shows the skill's details.</summary>
    void OnSelectItem(Message.SkillSelectItem message)
    {
        // Has to run before SelectSkillMeta, which overwrites the selected skill and its origin.
        // After a request the selection stays as it is, and the slots change only when
        // SkillChangeEquip arrives.
        if (SendEquipSkill(message.selectType, message.skillMeta, message.skillType, message.slot)) return;
        if (message.selectType == eSelectType.List) m_equip.SelectFromType(message.skillType);
        SelectSkillMeta(message.selectType, message.skillMeta, message.skillType, message.role, message.weaponType);
    }

    void SelectSkillMeta(eSelectType selectType, skill_data? skill, SkillType_e skillType, Role_e role, WeaponType_e weapon)
    {
        // A role or weapon of 0 leaves the current one unchanged, so a skill without a role
        // doesn't switch the displayed role.
        if (Data_SetDeckValues(m_curDeck, role, weapon)) ShowDeck();
        m_equip.MoveActiveIcons(skillType);
        // A click on an empty slot brings no skill. The previous skill then stays selected with
        // its details, but the origin below still becomes the slot.
        if (skill is not null && skill != m_selectedSkillMeta)
        {
            m_selectedSkillMeta = skill;
            m_skillList.OnSkillSelectItem(skill);
            m_info.UpdateInfo(skill, playSkill: true);
            m_info.UpdateDescriptionInfo(TopTab, m_curRole);
        }
        m_selectedType = selectType;
    }

    bool SendEquipSkill(eSelectType selectType, skill_data? inSlot, SkillType_e skillType, int slot)
    {
        // Refuses if no skill is selected, if the slot takes another skill type, or if the slot
        // already holds this skill.
        if (m_selectedSkillMeta is not { } skill || skillType != skill.SkillType || inSlot?.Meta_id == skill.Meta_id) return false;
        // The click must be on a slot and the previous selection must come from a tab or the list.
        // Two slot clicks in a row therefore only show details. A skill above the character's
        // level can't be equipped.
        if (selectType != eSelectType.Equip || m_selectedType == eSelectType.Equip || Level < skill.LevelLimit) return false;
        // Role skills don't depend on the weapon. Their deck is addressed with a fixed index in
        // place of the weapon's 0 or 1.
        int item = skillType is SkillType_e.RoleGeneral or SkillType_e.RolePassive ? SkillManager.ROLE_DECK_INDEX_WEIGHT : m_curWeapon;
        SkillManager.ReqSkillEquip(skill.Meta_id, (SKILL_DECK_e)SkillManager.GetSkillCodeIndex(m_curDeck, m_curRole, item), slot);
        // With the check mark set, a weapon skill also goes into the same slot of the other role's
        // deck: 1 - m_curRole turns 0 into 1 and 1 into 0. Role skills belong to one role and are
        // sent only once.
        if (m_isChekedApplyEveryRole && skillType is SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special)
            SkillManager.ReqSkillEquip(skill.Meta_id, (SKILL_DECK_e)SkillManager.GetSkillCodeIndex(m_curDeck, 1 - m_curRole, m_curWeapon), slot);
        return true;
    }

    void OnEquipped(int skillMetaId)
    {
        if (MetaTable.Instance.Get<skill_data>(skillMetaId) is not { } skill) return;
        // Soul skills have their own tab and aren't part of the list or the deck slots, so only
        // that tab is refreshed.
        if (skill.SkillType == SkillType_e.Soul)
        {
            m_soul.RefreshEquip();
            return;
        }
        m_skillList.RefreshSkill(Data_GetDeckCodeIndex(TopTab));
        ShowDeck();
        m_equip.SelectFromType(skill.SkillType);
        // The effect is shown on icons that hold this skill, so ShowDeck must have put it into its
        // slot before.
        m_equip.ShowEquipEffect(skill.Meta_id);
    }

    void OnDeckChanged()
    {
        // Reads the new deck number from the player's synchronized values; the list and the slots
        // below are drawn from it.
        Data_UpdateDeck();
        m_skillList.RefreshSkill(Data_GetDeckCodeIndex(TopTab));
        ShowDeck();
        if (m_selectedSkillMeta is { } skill) m_equip.SelectFromType(skill.SkillType);
        m_equip.UpdateDeckState();
    }

    /// <summary>Updates the window after the character has reached a new level, which may unlock skills and slots.</summary>
    void OnGrown()
    {
        m_skillList.m_listSkillItem.Refresh();
        m_info.RefreshInfo();
        OnDeckChanged();
        if (TopTab == (int)eTabType.Ex) m_ex.UpdateInfo();
    }

    void OnApplyEveryRole()
    {
        Data_ChangeApplyEveryRole();
        m_equip.UpdateApplyEveryRole(m_isChekedApplyEveryRole);
    }

    /// <summary>Shows the other role. If the weapon tab is open, switches to the role tab.</summary>
    void OnSwitchRole()
    {
        int other = 1 - m_curRole;
        // Toggle 0 is the first role's general skills and toggle 2 the second's. The event is
        // raised only while the role tab is open. On the weapon tab the toggle is set silently,
        // and opening the role tab in the next step loads its skills.
        m_tabSecondType[1].Check(other * 2, bUseEvent: TopTab == (int)eTabType.Role);
        if (TopTab == (int)eTabType.Weapon) m_tabType.Check((int)eTabType.Role);
        m_equip.FeedbackRoleMessage(other);
    }

    void OnSwitchWeapon()
    {
        // Toggle 0 is the first weapon's active skills and toggle 3 the second's. As in
        // OnSwitchRole, the silent check comes before the tab change, which reads the selected
        // toggle.
        m_tabSecondType[0].Check((1 - m_curWeapon) * 3, bUseEvent: TopTab == (int)eTabType.Weapon);
        if (TopTab == (int)eTabType.Role) m_tabType.Check((int)eTabType.Weapon);
    }

    void OnLevelUp(int skillMetaId)
    {
        m_skillList.SkillLevelUp(skillMetaId);
        UpdateUsedSkillPoint();
    }

    void OnSoulLevelUp(bool result, int skillMetaId)
    {
        // The details and the list are refreshed even after a failed attempt; only the effect
        // depends on success.
        m_info.RefreshInfo();
        m_soul.RefreshSkill();
        if (result) m_soul.ShowLevelUpEffect(skillMetaId);
    }

    void OnSelectExItem(Message.SkillSelectExItem message)
    {
        m_info.SelectExSkill(message.skillMeta, message.isPreview);
        m_ex.UpdateSkillInfo(message.skillMeta);
    }

    void OnExOpen(int skillId)
    {
        changejob_data? job = MetaTable.Instance.Get<changejob_data>(Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0);
        // Comparing with true also covers a character without an advanced job and a job without a
        // skill list: both give null, and no popup opens.
        if (job?.ExSkillList?.Exists(ex => ex.Exskill_meta_id == skillId) != true) return;
        UIManager.Instance?.Open<SkillUI_ExSkillOpenPopup, SkillUI_ExSkillOpenPopup.ExSkillOpen>(eUI_TYPE.SkillExOpenPopup, new(skillId));
        if (TopTab == (int)eTabType.Ex) m_ex.UpdateInfo();
    }

    /// <summary>Tells the player if the points spent on a skill type have reached the next bonus.</summary>
    void OnBuffCheck(SkillType_e type)
    {
        int at = Array.IndexOf(SkillUI_Info.TYPES_WITH_POINT_BONUS, type);
        if (at < 0) return;
        // The earlier count is the one that UpdateUsedSkillPoint stored last. The bonus check must
        // run before that method stores the new count, or both numbers are equal.
        int now = Data_GetUsedSkillPoint(eTabType.Weapon, type);
        if (m_info.IsBuffLevelUp(type, m_info.m_usedSkillPoint[at], now, out bool first, out int level)) m_equip.BuffLevelUpMessage(type, first, level);
    }

    /// <summary>Asks the server to change to the role that was displayed last.</summary>
    void UpdateRole()
    {
        if (Character is { } row) SkillManager.ReqSkillRoleChange(m_curRole == 1 ? row.Role2 : row.Role1);
    }

    void UpdateUsedSkillPoint()
    {
        int active = Data_GetUsedSkillPoint(eTabType.Weapon, SkillType_e.Active), relate = Data_GetUsedSkillPoint(eTabType.Weapon, SkillType_e.RelateActive);
        int special = Data_GetUsedSkillPoint(eTabType.Weapon, SkillType_e.Special);
        int general = Data_GetUsedSkillPoint(eTabType.Role, SkillType_e.RoleGeneral), passive = Data_GetUsedSkillPoint(eTabType.Role, SkillType_e.RolePassive);
        (m_lbActivePoint.Text, m_lbRelatePoint.Text, m_lbSpecialPoint.Text) = (Points(active), Points(relate), Points(special));
        (m_lbFirstRolePoint.Text, m_lbSecondRolePoint.Text) = (Points(general), Points(passive));
        int used = active + relate + special;
        // Shows how many points are still missing for an advanced job. If 100 are needed and 70
        // are spent, it shows 30; beyond 100 it stays at 0.
        m_lbExPoint.Text = Points(Math.Max(0, ConfigManager.Instance.config.changejob.changejob_need_skill_point - used));
        // Both reset buttons share one condition: a single point spent on either tab is enough,
        // because the same popup offers the weapon points and those of both roles.
        m_btnSkillReset.DisabledReason = m_btnRoleReset.DisabledReason = used + general + passive > 0 ? "" : LocalizeText.Translation(NOTHING_SPENT);
        // The order must match SkillUI_Info.TYPES_WITH_POINT_BONUS, because OnBuffCheck uses a
        // position in that array as the index here.
        m_info.m_usedSkillPoint = [active, relate, special];
        // The job tab works out its missing points from this copy, so it must be set before that
        // tab is drawn.
        m_ex.m_UsedPoint = used;
    }

    [Bound]
    void OnClickSkillReset() => UIManager.Instance?.Open<SkillUI_SkillResetPopup, SkillUI_SkillResetPopup.ResetSkillParam>(
        eUI_TYPE.SkillResetPopup, new(
            Data_GetMoneyType(Role(0)), Data_GetMoneyType(Role(1)), ConfigManager.Instance.config.skill_reset_diamond,
            Data_GetUsedSkillPoint(eTabType.Weapon, 0), Data_GetUsedRolePoint(Role(0)), Data_GetUsedRolePoint(Role(1))));

    void ShowDeck() => m_equip.UpdateInfos(m_curDeck, m_curRole, m_curWeapon);

    static string Points(int count) => string.Format(POINTS, UiFormat.Number(count));

    static void SetIcons(List<Sprite> listIcons, string sprite) => listIcons.ForEach(icon => icon.SpriteName = sprite);
}
