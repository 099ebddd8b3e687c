using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using money_meta;

namespace Ardo.Progression;

/// <summary>The specialization page on which points are allocated to stats. Nothing is spent before the player confirms.</summary>
public sealed class SpecializationAllocateLayer : SpecializationBaseLayer
{
    const string LAST_INDEX = "SP_ALLOCATE_LAST_INDEX_{0}";
    const int LEVEL = 51797, OF_ALL = 85617, LEAVES = 85620, SPENT = 85623;
    const int RESET_TITLE = 900982735, RESET = 900982737, AT_ITS_END = 900982739, TOO_FEW = 900983109, NOTHING_SPENT = 900983112;

    static readonly Color s_reached = new(1, 0.72f, 0.31f), s_planned = new(1, 0.95f, 0.84f), s_ahead = new(0.05f, 0.09f, 0.09f);

    public float m_effectTime = 0.8f;

    public CharacterStage m_playerView = null!;
    public RowPool<AllocateItemData> m_grid = null!;

    /// <summary>The highlighted lines from the centre to each row of stats.</summary>
    public List<Node> m_listWarm = [];

    public Sprite m_sprTargetAbil = null!;
    public Label m_lblTargetName = null!, m_lblTargetLevel = null!, m_lblNeedPoints = null!, m_lblLeft = null!, m_lblAddedLev = null!;

    /// <summary>Total number of allocated points.</summary>
    public Label m_lblUsePoints = null!;

    /// <summary>Labels for the current values (index 0) and for those at the selected level (index 1).</summary>
    public List<Label> m_lblenchantLevels = [], m_lblenchantVals = [];

    public List<Sprite> m_listGem = [];

    /// <summary>Shown while the selected stat can be raised further, and once it has its highest level.</summary>
    public Node m_objNext = null!, m_objMax = null!;

    /// <summary>The value of a stat at its highest level.</summary>
    public Label m_lblMaxVal = null!;

    /// <summary>The button to confirm, and those that are shown instead if there are too few points or the stat has its highest level.</summary>
    public List<Button> m_objBtns = [];

    public Button m_btnUp = null!, m_btnDown = null!, m_btnMin = null!, m_btnMax = null!, m_btnReset = null!;
    public PriceAsset m_resetCost = null!;

    int m_showLev;

    /// <summary>Level of the selected stat when it was last shown.</summary>
    int m_shownLevel;

    long m_curRemainPoint;
    bool m_bDressed;

    static string LastIndexKey => string.Format(LAST_INDEX, DataManager.Instance.Access<Data.Account>().CharacterDbID);

    AllocateItemData? Selected => m_grid.HasChosen ? m_grid.ChosenData : null;

    public override void Initialize()
    {
        foreach (Button button in m_objBtns) button.Clicked.Add(OnClick_Allocate);
        m_objBtns[2].DisabledReason = LocalizeText.Translation(AT_ITS_END);
        m_grid.Chosen.Add(SelectAbility);
    }

    public override void SetPage()
    {
        if (!m_bDressed) m_playerView.Show(static view => view.SetMy(bViewSystemCostume: false, LayerSet: true));
        m_bDressed = true;
        ShowPaths(GameDataFunc.GetMoneyValue(money_type_e.specialization_point));
    }

    /// <summary>Handles the server's response after a stat was raised.</summary>
    public void OnAllocate(int nMetaId, long lRemainPoint)
    {
        if (Selected is not { } path || path.allocMetaId != nMetaId) return;
        int before = m_shownLevel;
        Preferences.Set(LastIndexKey, path.Index);
        Play(m_effectTime, () =>
        {
            ShowPaths(lRemainPoint);
            UIManager.Instance?.Open<SpecializationResultPopup, SpecializationResultPopup.Param>(eUI_TYPE.SpecializationResultPopup,
                new(SpecializationUI.eTAB.Allocate, before, path));
        });
    }

    /// <summary>Handles the server's response after all points were returned. They aren't in the player's amount yet, so they are added here.</summary>
    public void OnResetPoint(long lReturned)
    {
        Preferences.Delete(LastIndexKey);
        ShowPaths(lReturned + GameDataFunc.GetMoneyValue(money_type_e.specialization_point));
    }

    static int GetUsePoint() => SpecializationUI.GetPaths().Sum(path => path.GetUsedPoint());

    void ShowPaths(long lPoints)
    {
        m_curRemainPoint = lPoints;
        SpecializationManager.Instance?.RefreshAllocateBadge(lPoints);
        m_grid.Fill(SpecializationUI.GetPaths());
        int spent = GetUsePoint();
        m_lblUsePoints.Text = LocalizeText.Translation(SPENT, UiFormat.Number(spent));
        m_btnReset.DisabledReason = spent < 1 ? LocalizeText.Translation(NOTHING_SPENT) : "";
        for (int i = 0; i < m_listWarm.Count; i++) m_listWarm[i].Active = SpecializationAllocateItem.IsWarm(i * AllocateItemData.IN_A_ROW);
        m_resetCost.Set(money_type_e.diamond, ConfigManager.Instance.config.specialization.allocate_reset_diamond);
        // The page is also updated whenever the inventory changes. The level that the player has selected must be kept then.
        if (Selected is { } path && path.level == m_shownLevel && m_showLev > path.level) SetDistLevel(m_showLev);
        else if (Selected is { } other) SelectAbility(other);
        else if (!m_grid.Choose(path => path.Index == Preferences.GetInt(LastIndexKey, 0))) m_grid.Choose(static _ => true);
    }

    void SelectAbility(AllocateItemData path)
    {
        m_shownLevel = path.level;
        m_sprTargetAbil.SpriteName = path.spriteName;
        m_lblTargetName.Text = new StatLine(path.statType, "", 0).Title;
        m_lblTargetLevel.Text = LocalizeText.Translation(OF_ALL, path.level, path.GetMaxLevel());
        SetDistLevel(path.level + 1);
    }

    /// <summary>Shows the selected stat at another level.</summary>
    void SetDistLevel(int nLevel)
    {
        if (Selected is not { } path) return;
        bool end = path.level >= path.GetMaxLevel();
        m_showLev = end ? path.level : nLevel;
        m_objNext.Active = !end;
        m_objMax.Active = end;
        m_lblMaxVal.Text = ValueOf(path, path.statVal);
        for (int i = 0; i < m_listGem.Count; i++)
            m_listGem[i].Color = i + 2 <= path.level ? s_reached : i + 2 <= m_showLev ? s_planned : s_ahead;
        SetValues(0, path, path.level, path.statVal);
        SetValues(1, path, m_showLev, path.GetStatVal(m_showLev));
        m_lblAddedLev.Text = "+" + (m_showLev - path.level);
        int need = GetNeed(path, m_showLev);
        bool enough = m_curRemainPoint >= need;
        m_lblNeedPoints.Text = UiFormat.Number(need);
        m_lblNeedPoints.Color = enough ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        m_lblLeft.Text = LocalizeText.Translation(LEAVES, UiFormat.Number(m_curRemainPoint));
        m_objBtns[0].Node.Active = !end && enough;
        m_objBtns[1].Node.Active = !end && !enough;
        m_objBtns[2].Node.Active = end;
    }

    void SetValues(int i, AllocateItemData path, int nLevel, int nValue)
    {
        m_lblenchantLevels[i].Text = LocalizeText.Translation(LEVEL, nLevel);
        m_lblenchantVals[i].Text = ValueOf(path, nValue);
    }

    static string ValueOf(AllocateItemData path, int nValue) => "+" + new StatLine(path.statType, "", nValue).Text;

    static int GetNeed(AllocateItemData path, int nLevel) => path.GetNeedPoint(nLevel) - path.GetUsedPoint();

    [Bound]
    void OnClick_UpLv()
    {
        if (Selected is { } path) SetDistLevel(m_showLev + 1 > path.GetMaxLevel() ? path.level + 1 : m_showLev + 1);
    }

    [Bound]
    void OnClick_DownLv()
    {
        if (Selected is { } path) SetDistLevel(m_showLev - 1 <= path.level ? path.GetMaxLevel() : m_showLev - 1);
    }

    /// <summary>Selects the next level.</summary>
    [Bound]
    void OnClick_Min()
    {
        if (Selected is { } path) SetDistLevel(path.level + 1);
    }

    /// <summary>Selects the highest level for which there are enough points.</summary>
    [Bound]
    void OnClick_Max()
    {
        if (Selected is not { } path) return;
        int most = path.level + 1;
        while (most < path.GetMaxLevel() && GetNeed(path, most + 1) <= m_curRemainPoint) most++;
        SetDistLevel(most);
    }

    void OnClick_Allocate()
    {
        if (Selected is not { } path) return;
        int missing = GetNeed(path, m_showLev) - (int)GameDataFunc.GetMoneyValue(money_type_e.specialization_point);
        if (m_showLev <= path.level) ShowMessage(AT_ITS_END);
        else if (missing > 0) ShowMessage(TOO_FEW, UiFormat.Number(missing));
        else NetworkManager.Instance?.cq_specialization_allocate(path.allocMetaId, m_showLev);
    }

    [Bound]
    void OnClick_InitAllocate() => UIManager.Instance?.Open<MsgBoxUI_ResetPoint, MsgBoxUI_ResetPoint.Param>(eUI_TYPE.MsgBox_ResetPoint, new(
        () => NetworkManager.Instance?.cq_specialization_allocate_reset(0), null, LocalizeText.Translation(RESET_TITLE), LocalizeText.Translation(RESET),
        [money_type_e.specialization_point], [GetUsePoint()], money_type_e.diamond, ConfigManager.Instance.config.specialization.allocate_reset_diamond));
}
