/*
 * Shows the current specialization level with its price, materials and stats, and sends the
 * requests to raise it or to replace the materials. SetPage rebuilds the page from
 * SpecializationManager and the table row of the current level; if there is no row yet, it asks
 * the server, and OnRefreshEnhanceData draws the rest later. Raising the level runs from
 * OnClick_Enhance, which records the old level, over the server to OnEnhanceEffectAction, which
 * plays the effect and then opens the result. A row with Get_point 0 marks the highest level.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ability_meta;
using ardo_define;
using money_meta;
using specializationenhance_meta;

namespace Ardo.Progression;

/// <summary>The specialization page on which the specialization level is raised. It lists the materials and the stats from all sources.</summary>
public sealed class SpecializationEnhanceLayer : SpecializationBaseLayer
{
    const int LEVEL = 51038, NOTHING_MORE = 900983032, TOO_YOUNG = 900983031, TOO_FEW = 2107;
    const int SLOTS = 3;
    const int ASK_TITLE = 85610, ASK = 900982729, OTHER_TITLE = 57428, OTHER = 900953161;

    /// <summary>Seconds until the bar rises, and from then until the page and the result are shown.</summary>
    public float m_fEffectTime = 3, m_fWaitPageRefreshTime = 0.5f;

    public Label m_lbl_NowLevel = null!, m_lbl_MinLevel = null!, m_lbl_MaxLevel = null!, m_lbl_GetPoint = null!, m_lbl_btn_lv = null!,
        m_lbl_RefreshTime = null!, m_lbl_Takes = null!, m_labelCombatPower = null!;
    public Node m_objNext = null!;
    public Sprite m_sprLight = null!;
    public RowPool<SpecializationMaterialInfo.Need> m_listMaterialInfo = null!;
    public RowPool<StatLine> m_abilities = null!;
    public PriceAsset m_needCost = null!, m_refreshCost = null!;

    /// <summary>The button to raise the level, and the buttons that are shown instead if something is missing or the player's level is too low.</summary>
    public List<Button> m_listEnhanceButton = [];

    /// <summary>Buttons to replace the required materials by others, for free or for diamonds.</summary>
    public Button m_btn_FreeRefresh = null!, m_btn_ImmRefresh = null!;

    /// <summary>Shows which levels unlock deployment slots.</summary>
    public Button m_btn_enhanceView = null!;

    /// <summary>
    /// Level when the player last pressed the button to raise it. OnEnhanceEffectAction compares it
    /// with the new level.
    /// </summary>
    int m_nPrevEnhanceLevel;

    /// <summary>
    /// The values are indices into m_listEnhanceButton, so the order of that list must match them.
    /// </summary>
    public enum eBUTTON_TYPE
    {
        ENOUGHT = 0,
        COST = 1,
        LEVEL = 2,
        MAX = 3,
    }

    static SpecializationManager? Manager => SpecializationManager.Instance;

    /// <summary>
    /// Looked up anew at each use, so it follows the manager's level; null while there is no row
    /// for it.
    /// </summary>
    static specializationenhance_data? Row => SpecializationManager.GetSpecializationEnhanceMeta(Manager?.GetNowEnhacneLevel() ?? -1);

    /// <summary>Whether the highest level has been reached.</summary>
    static bool IsComplete => Row is { Get_point: 0 };

    public override void Initialize()
    {
        // The COST button gets no handler here, because SetPrice gives it a DisabledReason to show
        // instead.
        m_listEnhanceButton[(int)eBUTTON_TYPE.ENOUGHT].Clicked.Add(OnClick_Enhance);
        m_listEnhanceButton[(int)eBUTTON_TYPE.LEVEL].Clicked.Add(OnClick_Level);
        m_btn_enhanceView.Clicked.Add(() => UIManager.Instance?.Open<SpecializationEnhancePopup, UIEmptyParam>(eUI_TYPE.SpecializationEnhancePopup, default));
    }

    public override void SetPage()
    {
        m_refreshCost.Set(money_type_e.diamond, GetNeedRefreshDiamond());
        m_abilities.Fill(GetValues());
        m_labelCombatPower.Text = UiFormat.Number(Abilities.Sum(ability => ability.Combat_power));
        // Works without a row too, as IsComplete is false then.
        SetRemainTime();
        if (Row is not { } row)
        {
            // The level, materials and price below need the row, so they wait for the next call.
            NetworkManager.Instance?.cq_specialization_enhance_info();
            return;
        }
        SetEnhanceLevel(row.Enhance_level);
        SetMaterials();
        m_lbl_GetPoint.Text = UiFormat.Number(row.Get_point);
        SetPrice(row);
    }

    public void OnRefreshEnhanceData()
    {
        // A missing row must not lead to SetPage, which would send the request again and could
        // repeat this without end. While the effect plays, a redraw would show the new level too
        // early.
        if (Node.ActiveInTree && !IsPlaying && Row is not null) SetPage();
    }

    /// <summary>Handles the server's response after the level was raised.</summary>
    public void OnEnhanceEffectAction()
    {
        // A further response during the effect must not start it a second time.
        if (IsPlaying) return;
        foreach (SpecializationMaterialInfo material in m_listMaterialInfo.Rows.Cast<SpecializationMaterialInfo>()) material.objEffect.Active = true;
        // With the default times the bar rises after 3 seconds and the callback of Play follows at
        // 3.5. The level is read when the timer fires, not when it is set.
        After(m_fEffectTime, () => ShowLight(Manager?.enhanceLevel ?? 0), realTime: true);
        Play(m_fEffectTime + m_fWaitPageRefreshTime, () =>
        {
            // The result opens only if the level has really risen, for example from a recorded 4
            // to 5.
            if (m_nPrevEnhanceLevel < (Manager?.enhanceLevel ?? 0))
                UIManager.Instance?.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup,
                    new(SpecializationUI.eTAB.Enhance, -1, null));
            Manager?.RefreshAllocateBadge(GameDataFunc.GetMoneyValue(money_type_e.specialization_point));
        });
    }

    /// <summary>The bonuses from all sources.</summary>
    static IEnumerable<ability_data> Abilities =>
        ((SpecialAbilityTypes[])[SpecialAbilityTypes.DeployLevel, SpecialAbilityTypes.Allocate, SpecialAbilityTypes.SlotDeploy])
            .SelectMany(source => Manager?.MakeDeployAbilList(source) ?? []);

    /// <summary>Returns the total stats from all sources, in the order of the allocation page. It starts with all stats of that page, also at 0.</summary>
    static IEnumerable<StatLine> GetValues()
    {
        // Several sources can raise the same stat: 10 from one and 5 from another give one line
        // with 15.
        Dictionary<StatType_e, int> sums = [];
        foreach ((StatType_e type, int value) in Abilities.SelectMany(AbilityValues.Of)) sums[type] = sums.GetValueOrDefault(type) + value;
        // Union keeps the order of the paths, drops duplicates and appends stats that no path has.
        return SpecializationUI.GetPaths().Select(path => path.statType).Union(sums.Keys)
            .Select(type => new StatLine(type, "", sums.GetValueOrDefault(type)));
    }

    /// <summary>Returns the highest specialization level that is possible at the player's character level.</summary>
    static int GetMaxEnhanceLevel() => Math.Max(1, MetaTable.Instance.All<specializationenhance_data>()
        .TakeWhile(row => (DataManager.Instance.Player?.Level ?? 0) >= row.Need_user_level && ((Milestone)row.Milestone).IsReached()).Count());

    /// <summary>Returns the price in diamonds of replacing the required materials by others. It rises with each replacement up to a limit.</summary>
    static int GetNeedRefreshDiamond()
    {
        ConfigManager.specialization config = ConfigManager.Instance.config.specialization;
        // The replacement about to be bought counts too. With 2 made, a limit of 5 and 10 diamonds
        // each, the price is 3 * 10 = 30; after 7 it stays at 5 * 10 = 50.
        int times = (Manager?.GetSpecializationEnhanceInfo()?.Specialization_enhance_material_reset_count ?? 0) + 1;
        return Math.Min(Math.Max(times, 1), config.enhance_material_reset_count_max) * config.enhance_material_reset_diamond;
    }

    /// <summary>
    /// Looks at the money only; the materials are checked separately by IsSatisfiedMaterialCounts.
    /// </summary>
    static bool IsPayable(specializationenhance_data row) => InventoryManager.CheckEnoughPrice((money_type_e)row.Money_type, row.Money_value);

    void SetEnhanceLevel(int nLevel)
    {
        m_lbl_MinLevel.Text = LocalizeText.Translation(LEVEL, 1);
        m_lbl_NowLevel.Text = LocalizeText.Translation(LEVEL, nLevel);
        // The end of the bar is never below the current level, even if the player's character
        // level allows less.
        m_lbl_MaxLevel.Text = LocalizeText.Translation(LEVEL, Math.Max(GetMaxEnhanceLevel(), nLevel));
        ShowLight(nLevel);
    }

    void ShowLight(int nLevel)
    {
        int most = GetMaxEnhanceLevel();
        // Level 1 is the empty end of the bar. If 11 is the highest possible level, level 6 gives
        // 5 / 10 = 0.5. The cast to float prevents an integer division, which would give 0 here.
        m_sprLight.FillAmount = nLevel >= most ? 1 : (nLevel - 1) / (float)Math.Max(1, most - 1);
    }

    void SetMaterials()
    {
        // Filled slot by slot, so each Need gets the total for its item up to and including its
        // own slot.
        Dictionary<int, int> totals = [];
        List<SpecializationMaterialInfo.Need> needs = [];
        if (!IsComplete && Manager?.GetMaterialMeta() is { } set)
            foreach ((int item, int count) in SpecializationManager.GetMaterials(set))
            {
                // A negative count stays out of the totals, and its slot is passed on with item 0.
                if (count >= 0) SpecializationManager.AddMaterial(totals, item, count);
                needs.Add(new(count < 0 ? 0 : item, count, totals.GetValueOrDefault(item)));
            }
        // If the tables lack the materials that the server has named, the slots stay empty.
        else if (!IsComplete) needs.AddRange(Enumerable.Repeat(new SpecializationMaterialInfo.Need(0, 0, 0), SLOTS));
        // At the highest level the list is empty, which clears the materials of the level before.
        m_listMaterialInfo.Fill(needs);
        m_lbl_Takes.Active = m_objNext.Active = !IsComplete;
    }

    void SetPrice(specializationenhance_data row)
    {
        m_needCost.SetVisible(!IsComplete);
        money_type_e money = (money_type_e)row.Money_type;
        // The icon needs both money and materials, while the colour of the number depends on the
        // money alone. With enough money but too few materials, the number looks payable and the
        // icon disabled.
        bool enough = IsPayable(row) && Manager?.IsSatisfiedMaterialCounts() == true;
        m_needCost.Set(money, row.Money_value);
        m_needCost.SetIcon(bEnable: true, enough ? GameDataFunc.GetMoneyImgName(money) : GameDataFunc.GetMoneyDisableTextureName(money));
        m_needCost.SetCountColor(IsPayable(row) ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE);
        // The disabled button shows what is missing when it is clicked.
        m_listEnhanceButton[(int)eBUTTON_TYPE.COST].DisabledReason = !IsPayable(row)
            ? GameDataFunc.GetShortagePriceMsg(money, row.Money_value) : LocalizeText.Translation(TOO_FEW);
        // A level limit comes before any shortage, so the player isn't told to collect materials
        // that can't be used yet.
        eBUTTON_TYPE shown = SpecializationManager.IsMaxEnhanceLevel(row.Enhance_level, out string condition) ? eBUTTON_TYPE.LEVEL
            : enough ? eBUTTON_TYPE.ENOUGHT : eBUTTON_TYPE.COST;
        m_lbl_btn_lv.Text = condition;
        for (int i = 0; i < m_listEnhanceButton.Count; i++) m_listEnhanceButton[i].Node.Active = i == (int)shown;
    }

    void SetRemainTime()
    {
        // Must come first, because it also turns on the button for diamonds, which the branch
        // below hides again if no replacement is possible.
        SetEnableFreeEnhance(isOn: false);
        m_lbl_RefreshTime.Text = "";
        if (IsComplete || Manager is not { CanAskForOthers: true })
        {
            // A timer left from an earlier call would otherwise turn on the free button when it
            // runs out.
            TimeManager.Instance.StopFlowTime(this);
            m_btn_ImmRefresh.Node.Active = false;
        }
        else
            TimeManager.Instance.PlayFlowTime(TimeTickTypes.Miliseconds, this, Manager.GetEnhancedResetTime().Ticks, OnTick,
                () => SetEnableFreeEnhance(isOn: true));
    }

    void OnTick(TimeSpan left) => m_lbl_RefreshTime.Text = UiFormat.LongClock(left);

    void SetEnableFreeEnhance(bool isOn)
    {
        // Removes the last time written by OnTick.
        if (isOn) m_lbl_RefreshTime.Text = "";
        m_btn_FreeRefresh.Node.Active = isOn;
        m_btn_ImmRefresh.Node.Active = !isOn;
    }

    [Bound]
    void OnClick_FreeRefresh()
    {
        // Hides the free button at once, so that a second click can't send another request.
        SetEnableFreeEnhance(isOn: false);
        NetworkManager.Instance?.cq_specialization_enhance_material_refresh();
    }

    [Bound]
    void OnClick_Refresh()
    {
        // Read once, so that the check and the message box use the same price.
        int price = GetNeedRefreshDiamond();
        if (!InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) return;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(OTHER_TITLE), LocalizeText.Translation(OTHER),
            () => NetworkManager.Instance?.cq_specialization_enhance_material_refresh())
        {
            text1 = UiFormat.Number(price), moneyType = money_type_e.diamond, costCount = price, checkAvailable = true,
        });
    }

    void OnClick_Enhance()
    {
        // The materials may have changed since SetPrice chose the button.
        if (Manager?.IsSatisfiedMaterialCounts() != true)
        {
            ShowMessage(TOO_FEW);
            return;
        }
        // Must be stored before the request, as the manager's level can be the new one when the
        // response is handled.
        m_nPrevEnhanceLevel = Manager.GetNowEnhacneLevel();
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(ASK_TITLE), LocalizeText.Translation(ASK),
            () => NetworkManager.Instance?.cq_specialization_enhance());
    }

    void OnClick_Level()
    {
        // The same button serves both cases: Get_point 0 means that no level is left, otherwise
        // the player must meet the condition for the next one.
        if (Row is { } row) ShowMessage(row.Get_point != 0 ? TOO_YOUNG : NOTHING_MORE);
    }
}
