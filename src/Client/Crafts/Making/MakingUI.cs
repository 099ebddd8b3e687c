/*
 * Runs the workshop window by passing tab changes and game messages to its three pages. Initialize
 * registers the handlers, Set fills the counters and the buff panel and picks the tab, and
 * OnChangeTab shows the page of that tab and refreshes it. The counters start with values read
 * from Making and are then kept current by messages. The pages draw their own contents; this class
 * decides which is visible and when it is refreshed.
 */
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using recipe_meta;
using static Ardo.Ui.MakingParam;

namespace Ardo.Crafts;

/// <summary>The workshop window: the recipes, the items in production and the player's craft levels.</summary>
public sealed partial class MakingUI : UIBaseMenuCommon, IUIParam<MakingParam>
{
    public MakingPossible m_PossibleItemInfo = null!;
    public MakingInTheMake m_MakingAdmin = null!;
    public MakingSkilled m_MakingSkilled = null!;
    /// <summary>
    /// The index of a toggle is cast to eMakingType, so the order of the toggles must match the
    /// values of that enum.
    /// </summary>
    public UIToggleGroup m_tgGroup = null!;

    /// <summary>Shown beside the tabs on the pages for recipes and for items in production.</summary>
    public Node m_objMakingInfo = null!;

    public Label m_lbNowMakingCount = null!;
    public Label m_lbBookMarkCount = null!;

    /// <summary>The panel that shows by how much the player's stats shorten each craft, and the button that opens it.</summary>
    public Node m_objMakingBuff = null!;
    public MakingBuffIcon m_makingBuffIcon = new();
    public RowPool<recipe_type_e> m_listMakingbuffBox = null!;

    /// <summary>The button, and its marks for three states: pets are locked, no production time is shortened, the panel is open.</summary>
    public sealed class MakingBuffIcon
    {
        public Node objLock = null!, objDisable = null!, objSelect = null!;
        public Button btnIcon = null!;
    }

    static Making Making => DataManager.Instance.Access<Making>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.Making;

    public override void Initialize()
    {
        m_tgGroup.SetEvent(OnChangeTab);
        On<Message.MakingNowCount>(message => OnSetMakingCount(message.nNowCount, message.nMaxCount));
        On<Message.MakingChangeToggle>(message => m_tgGroup.ForceCheck(message.nIndex));
        On<Message.MakingChangeBookMark>(OnChangeBookMark);
        On<Message.MakingInventoryUpdate>(m_PossibleItemInfo.OnUpdatePossible);
        On<Message.MenuRefreshAsset>(m_PossibleItemInfo.OnUpdatePossible);
        On<Message.MakingFilterInfoRefresh>(message => m_PossibleItemInfo.OnMakingFilterInfo(message.filter));
        On<Message.MakingPossibleListRefresh>(m_PossibleItemInfo.Refresh);
        // A hidden skill page is left alone, since OnChangeTab fills it when its tab is chosen.
        On<Message.RankingSeasonUpdate>(() =>
        {
            if (m_MakingSkilled.Node.Active) m_MakingSkilled.SetCategoryInfo();
        });
        On<Message.MakingIntheMakeRefresh>(m_MakingAdmin.SetMakeItemList);
        // Scrolls to the last entry: with 4 entries, to index 3.
        On<Message.MakingExtendRoom>(() => m_MakingAdmin.m_MakeList.ScrollTo(m_MakingAdmin.m_MakeList.Data.Count - 1));
    }

    /// <summary>
    /// The order matters: the sub-tab is set before the main tab's page is refreshed, and the
    /// recipe is chosen last, so that the refresh and the scroll to the start don't come after it.
    /// An id without a recipe chooses nothing.
    /// </summary>
    public void Set(MakingParam param)
    {
        SetMakingBuff();
        OnSetBookMarkCount(Making.GetBookMarkCount());
        OnSetMakingCount(Making.GetInTheMakeItemCount(), Making.MaxOpenMakingCount);
        m_PossibleItemInfo.SetTabPage(param.subTab);
        m_tgGroup.ForceCheck((int)param.mainTab);
        if (MetaTable.Instance.Get<recipe_data>(param.nRecipeMetaId) is { } recipe) m_PossibleItemInfo.Choose(recipe);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Repeat(1, m_MakingAdmin.ShowTimes);
    }

    void OnChangeTab(int nIndex, bool bValue)
    {
        // Only the tab that was switched on counts; handling one that was switched off would show
        // its page again.
        if (!bValue) return;
        eMakingType tab = (eMakingType)nIndex;
        m_PossibleItemInfo.Node.Active = tab == eMakingType.eMakingReQuest;
        m_MakingAdmin.Node.Active = tab == eMakingType.eMakingCheck;
        m_MakingSkilled.Node.Active = tab == eMakingType.eMakingSkilled;
        m_objMakingInfo.Active = tab != eMakingType.eMakingSkilled;
        // The panel and its mark are closed together on a tab change, which keeps them in step for
        // OnClickMakingBuff.
        m_objMakingBuff.Active = m_makingBuffIcon.objSelect.Active = false;
        if (tab == eMakingType.eMakingReQuest)
        {
            m_PossibleItemInfo.Refresh();
            m_PossibleItemInfo.m_Possible.ScrollToStart();
        }
        if (tab == eMakingType.eMakingCheck) m_MakingAdmin.SetCellPosition(MakingPossible.eSort.eGrade);
        if (tab != eMakingType.eMakingSkilled) return;
        // The page is filled at once with the data at hand, and the ranks are requested
        // afterwards. A RankingSeasonUpdate that arrives while the page is visible fills it again.
        m_MakingSkilled.SetCategoryInfo();
        NetworkManager.Instance?.cq_myrank_infos();
    }

    void SetMakingBuff()
    {
        m_listMakingbuffBox.Fill(MakingSkilled.Crafts);
        ContentsOpenManager contents = ContentsOpenManager.Instance;
        m_makingBuffIcon.btnIcon.DisabledReason = contents.GetLockReason(DisplayUIType_e.Pet);
        m_makingBuffIcon.objLock.Active = !contents.IsOpenContentsFromUIType(DisplayUIType_e.Pet);
        // The rates are whole numbers in hundredths of a percent, so a sum below 1 means no
        // reduction. One craft at 150 (1.5%) is enough to hide the mark; without a player each
        // rate is 0 and the mark is shown.
        m_makingBuffIcon.objDisable.Active = MakingSkilled.Crafts.Sum(SkilledCategory.GetReduceRate) < 1;
        m_objMakingBuff.Active = m_makingBuffIcon.objSelect.Active = false;
    }

    /// <summary>
    /// The new state is worked out once from the panel and given to both nodes, so the mark follows
    /// the panel.
    /// </summary>
    [Bound]
    void OnClickMakingBuff() => m_objMakingBuff.Active = m_makingBuffIcon.objSelect.Active = !m_objMakingBuff.Active;

    void OnChangeBookMark()
    {
        OnSetBookMarkCount(Making.GetBookMarkCount());
        m_PossibleItemInfo.OnChangeBookMark();
    }

    void OnSetBookMarkCount(int nBookMarkCount) => m_lbBookMarkCount.Text = $"{nBookMarkCount}/{Making.s_nMaxBookMarkCount}";

    void OnSetMakingCount(int nNowCount, int nMaxCount) => m_lbNowMakingCount.Text = $"{nNowCount}/{nMaxCount}";
}
