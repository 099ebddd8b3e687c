/*
 * Connects the tabs, the two pages and the title messages. A tab's index is translated into a
 * title type through s_kinds; ChangeCategory then shows the overview for type 0 or the list for
 * any other type, and UpdateData fills whichever page is chosen. Initialize wires the messages and
 * the tab event before Set selects the first tab.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>The title window, with an overview and a tab for each type of title.</summary>
public sealed class TitleUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    /// <summary>The title type of each tab; the first tab is the overview.</summary>
    static readonly TitleType_e[] s_kinds =
    [
        TitleType_e._BEGIN, TitleType_e.Normal, TitleType_e.Manufacture, TitleType_e.Colosseum, TitleType_e.Timespace,
        TitleType_e.Deadline, TitleType_e.Donation,
    ];

    public UIToggleGroup m_Tab = null!;
    public TitleMyInfoLayer m_MyInfoLayer = null!;
    public TitleListLayer m_ListLayer = null!;

    /// <summary>Types whose tab the player has opened since the window opened.</summary>
    readonly HashSet<TitleType_e> m_openTabs = [];

    TitleType_e m_eType;

    static Title Titles => DataManager.Instance.Access<Title>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.TitleMain;

    public override void Initialize()
    {
        m_MyInfoLayer.Initialize();
        On<Message.TitleActive>(message =>
        {
            m_MyInfoLayer.UpdateMyInfo();
            m_ListLayer.SetActiveTitle(message.id);
        });
        On<Message.TitleEquip>(() =>
        {
            m_MyInfoLayer.SetPreview();
            m_ListLayer.SetEquipTitle();
        });
        On<Message.TitleChangeTabOut>(message => m_Tab.ForceCheck(Array.IndexOf(s_kinds, message.type)));
        On<Message.TitleAddNew>(m_MyInfoLayer.UpdateMyInfo);
        On<Message.TitleRewardComplete>(m_MyInfoLayer.OnTitleRewardComplete);
        // The popup receives the list's update as a callback, which does nothing while no list
        // type has been chosen.
        On<Message.TitleAcheivement>(message => UIManager.Instance?.Open<TitleAcheivementPopup, TitleAcheivementPopup.TitleAcheivementParam>(
            eUI_TYPE.TitleAcheivement, new(message.MetaId, m_ListLayer.UpdateAcheivementTitle)));
        m_Tab.SetEvent(OnChangeCategory);
    }

    public void Set(UIEmptyParam param)
    {
        NetworkManager.Instance?.cq_title_list();
        // Shows what the model already holds; the list requested above arrives later, and
        // TitlesReceiver then refreshes this window.
        m_Tab.ForceCheck(0);
    }

    /// <summary>Removes the badges of new titles on the tabs that the player has opened.</summary>
    public override void Destroy() => Titles.RemoveNormalTitleBadges(m_openTabs);

    protected override void OnClose()
    {
        Titles.RemoveNormalTitleBadges(m_openTabs);
        base.OnClose();
    }

    protected override void OnRefresh() => UpdateData();

    void OnChangeCategory(int nIndex, bool bValue)
    {
        // An index outside s_kinds gives the default type 0 and thus the overview.
        if (bValue) ChangeCategory(s_kinds.ElementAtOrDefault(nIndex));
    }

    void ChangeCategory(TitleType_e type)
    {
        (m_MyInfoLayer.Node.Active, m_ListLayer.Node.Active) = (type == 0, type != 0);
        m_eType = type;
        // Reset before UpdateData fills the list, so that a newly chosen tab starts without the
        // filter for earned titles.
        m_ListLayer.m_sprCheck.Active = false;
        if (type == 0) m_MyInfoLayer.Show();
        else m_openTabs.Add(type);
        UpdateData();
    }

    void UpdateData()
    {
        if (m_eType == 0) m_MyInfoLayer.UpdateMyInfo();
        else m_ListLayer.UpdateData(m_eType);
    }
}
