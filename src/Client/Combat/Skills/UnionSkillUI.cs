/*
 * Lists the rows of unionskill_data for the chosen tab, shows one row's details and state, and
 * sends the request to unlock it. Nothing about the skills is stored here: BuffManager holds what
 * is unlocked and equipped, and StateOf derives a row's state from it whenever the list or button
 * is updated. Set opens on the tab for all skills and requests fresh data, and the replies come
 * back as messages that refill the list. Tab index, socket index and EquipSlotType_e must agree,
 * because the code casts freely between them.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ability_meta;
using unionskill_meta;

namespace Ardo.Combat;

/// <summary>
/// The window for union skills, which all characters of an account share: a list of all skills, and the three that this character has equipped.
/// </summary>
public sealed class UnionSkillUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int OPEN = 900986390, WEARABLE = 900986374, WORN = 900986392, TOO_YOUNG = 900994948, TOO_FEW_LEVELS = 901009675, OPEN_TITLE = 900986389,
        OPEN_TEXT = 900986378;

    public UIToggleGroup m_tgTab = null!;
    public RowPool<UnionSkillInfo> m_grid = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbSkillName = null!, m_lbSkillDescription = null!, m_lbSkillEffectDescription = null!, m_lbSkillEffectValue = null!, m_lbEnable = null!,
        m_lbDisable = null!, m_lbLevel = null!;
    public Button m_btnOpen = null!;
    public Label m_lbOpen = null!;
    public PriceAsset m_price = null!;
    public List<UnionSkillSocket> m_sockets = [];

    /// <summary>Whether this character can use a union skill, or why not.</summary>
    public enum eSkillState
    {
        Lock = 0,
        Open = 1,
        Equip = 2,
        Disable = 3,
        Under = 4,
        UnderUnionLevel = 5,
    }

    public enum eTab
    {
        eA = 0,
        eB = 1,
        eC = 2,
        eAll = 3,
    }

    eTab Tab => (eTab)m_tgTab.SelectedIndex;

    static int Level => DataManager.Instance.Player?[SyncVar.UNIT_LEVEL] ?? 0;

    static int UnionLevel => BuffManager.Instance?.UnionSkillCharLevel ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnionSkillPopup;

    public override void Initialize()
    {
        On<Message.UnionSkillOpen>(message => OnChanged(message.UnionSkillMetaId));
        On<Message.UnionSkillEquip>(message => OnChanged(message.UnionSkillMetaId));
        On(m_grid.Chosen, info => SetCurrentSkillInfo(info.Row));
        On<Message.UnionSkillInfo>(ShowLevels);
        // The position in m_sockets becomes the equipment slot, and the index that a socket passes
        // back selects the tab with that number. Reordering the sockets would therefore break
        // both.
        foreach ((int i, UnionSkillSocket socket) in m_sockets.Index()) socket.Initialize((EquipSlotType_e)i, i => m_tgTab.ForceCheck(i));
        m_tgTab.SetEvent(ChangeToggle);
    }

    public void Set(UIEmptyParam param)
    {
        m_lbLevel.Text = $"{UnionLevel}";
        RefreshSockets();
        m_tgTab.ForceCheck((int)eTab.eAll);
        // The account's total level may have changed since the window was last open, so the client requests the data again.
        NetworkManager.Instance?.cq_unionskill_info();
    }

    void ShowLevels()
    {
        m_lbLevel.Text = $"{UnionLevel}";
        // The id is remembered because UpdateList fills the grid with new entries, whose states
        // may differ at the new union level. 0 stands for no choice.
        int chosen = m_grid.HasChosen ? m_grid.ChosenData.Row.Meta_id : 0;
        UpdateList();
        m_grid.Choose(info => info.Row.Meta_id == chosen);
    }

    /// <summary>
    /// The order of the checks decides the result. Equipped comes first, even if a level is now too
    /// low. A skill that isn't unlocked is Lock below the required union level, otherwise Disable,
    /// which means that it can be bought. An unlocked skill is checked for the character's level
    /// before the union level. For example, with Unionskill_openlevel 100 and a union level of 80,
    /// a skill is Lock before it is unlocked and UnderUnionLevel after it, if the character's own
    /// level suffices.
    /// </summary>
    internal static eSkillState StateOf(unionskill_data row)
    {
        if (BuffManager.Instance?.GetUnionSkillEquiped(row.Equip_slot) == row.Meta_id) return eSkillState.Equip;
        // Comparing with true also covers a missing BuffManager, so that the skill then counts as
        // not unlocked.
        if (BuffManager.Instance?.GetUnionOpenSkills(row.Equip_slot).Contains(row.Meta_id) != true)
            return UnionLevel < row.Unionskill_openlevel ? eSkillState.Lock : eSkillState.Disable;
        return Level < row.Unionskill_equiplevel ? eSkillState.Under : UnionLevel < row.Unionskill_openlevel ? eSkillState.UnderUnionLevel : eSkillState.Open;
    }

    void ChangeToggle(int nIndex, bool bChange)
    {
        // Calls with false are ignored, so the list is filled only for the tab that gets checked.
        if (!bChange) return;
        RefreshSockets();
        UpdateList();
        // A slot's tab starts with the skill worn in that slot. The tab for all skills has no
        // socket, so it must not index m_sockets; its 0 leads to the fallback below, as does an
        // empty slot.
        int worn = Tab == eTab.eAll ? 0 : m_sockets[nIndex].MetaId;
        if (!m_grid.Choose(info => info.Row.Meta_id == worn)) m_grid.Choose(_ => true);
    }

    /// <summary>
    /// Each row's state is computed here and stored in the entry, so the list must be filled again
    /// after a level or a skill changes.
    /// </summary>
    void UpdateList() => m_grid.Fill(MetaTable.Instance.All<unionskill_data>()
        .Where(row => Tab == eTab.eAll || (int)row.Equip_slot == (int)Tab).Select(row => new UnionSkillInfo(row, StateOf(row))));

    void RefreshSockets()
    {
        foreach ((int i, UnionSkillSocket socket) in m_sockets.Index()) socket.Set(BuffManager.Instance?.GetUnionSkillEquiped((EquipSlotType_e)i) ?? 0);
    }

    void SetCurrentSkillInfo(unionskill_data row)
    {
        (m_sprIcon.SpriteName, m_lbSkillName.Text, m_lbSkillDescription.Text) = (row.Unionskill_icon, row.Meta_name, row.Meta_note);
        if (MetaTable.Instance.Get<ability_data>(row.Ability_meta_id) is { } ability)
            DataManager.Instance.Access<Stat>().SetStatStringToLabel(ability.AbilityType01, ability.Value01, m_lbSkillEffectDescription, m_lbSkillEffectValue);
        m_sockets.ForEach(socket => socket.SetSelect(row));
        UpdateButton(row);
    }

    void UpdateButton(unionskill_data row)
    {
        eSkillState state = StateOf(row);
        // The button stays visible but carries a reason against its use in Lock and
        // UnderUnionLevel. Only Disable clears the reason.
        m_btnOpen.Node.Active = state is eSkillState.Lock or eSkillState.Disable or eSkillState.UnderUnionLevel;
        m_btnOpen.DisabledReason = state == eSkillState.Disable ? "" : LocalizeText.Translation(TOO_FEW_LEVELS);
        m_lbOpen.Text = LocalizeText.Translation(state == eSkillState.UnderUnionLevel ? TOO_FEW_LEVELS : OPEN);
        // UnderUnionLevel is left out because such a skill is already unlocked and has nothing
        // left to pay.
        m_price.Node.Active = state is eSkillState.Lock or eSkillState.Disable;
        m_price.Set(row.Cost_type, row.Cost_value);
        m_lbEnable.Text = state == eSkillState.Open ? LocalizeText.Translation(WEARABLE) : "";
        m_lbDisable.Text = state switch { eSkillState.Equip => LocalizeText.Translation(WORN),
            eSkillState.Under => LocalizeText.Translation(TOO_YOUNG), _ => "" };
    }

    [Bound]
    void OnClick()
    {
        if (!m_grid.HasChosen) return;
        // The row is read before the message box opens, so confirming unlocks the skill that was
        // asked about, even if another one has been chosen since.
        unionskill_data row = m_grid.ChosenData.Row;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(OPEN_TITLE), LocalizeText.Translation(OPEN_TEXT),
            () => NetworkManager.Instance?.cq_unionskill_open(row.Meta_id))
        {
            text1 = UiFormat.Number(row.Cost_value), moneyType = row.Cost_type, costCount = row.Cost_value, checkAvailable = true,
        });
    }

    /// <summary>Updates the window after a skill was unlocked or equipped.</summary>
    void OnChanged(int nMetaId)
    {
        RefreshSockets();
        UpdateList();
        // The choice fails if the current tab doesn't list the skill. The details then stay on the
        // skill they showed before.
        if (!m_grid.Choose(info => info.Row.Meta_id == nMetaId) || MetaTable.Instance.Get<unionskill_data>(nMetaId) is not { } row) return;
        SetCurrentSkillInfo(row);
        // Unlocking and equipping both end up here. The state tells them apart, so a skill that
        // was only unlocked shows no effect on its socket.
        if (StateOf(row) == eSkillState.Equip) m_sockets[(int)row.Equip_slot].ShowEffect();
    }

    public readonly record struct UnionSkillInfo(unionskill_data Row, eSkillState State);
}
