using Ardo.Data;
using Ardo.People;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>One of the four lists of the friend window, and the details of the selected player.</summary>
public sealed class FriendInfo : Component
{
    const int NO_FRIENDS = 21014, NOBODY_ASKED = 21015, ASKED_BY_NOBODY = 21016, NOBODY_NEAR = 83004, LOOK_FOR = 82409;

    public Label m_lbFriendCount = null!, m_lbRejectNotice = null!, m_lbEmpty = null!;

    /// <summary>The arrows that show by which column the list is sorted, in the order of the columns.</summary>
    public List<Sprite> m_listWay = [];

    public Button m_btnSearch = null!;
    public InputField m_inputNickName = null!;
    public Node m_objSearch = null!;
    public RowPool<Person> m_FriendList = null!;

    /// <summary>The details of the selected player.</summary>
    public PersonRow m_plate = null!;

    FriendList.eSort m_eSortType;

    /// <summary>The search text to which the visible list belongs; empty for the complete list.</summary>
    string m_strFound = "";

    /// <summary>The list that is open.</summary>
    public FriendUI.eFRIEND_TYPE eFriendType { get; private set; } = FriendUI.eFRIEND_TYPE.End;

    static ConfigManager Config => ConfigManager.Instance;

    /// <summary>Opens a list and requests it from the server.</summary>
    public void SetFriendInfo(FriendUI.eFRIEND_TYPE type)
    {
        eFriendType = type;
        m_inputNickName.Value = m_strFound = "";
        bool wishes = eFriendType is FriendUI.eFRIEND_TYPE.AckFriend or FriendUI.eFRIEND_TYPE.RequestFriend;
        (m_objSearch.Active, m_lbRejectNotice.Active) = (!wishes, wishes);
        m_lbFriendCount.Active = eFriendType == FriendUI.eFRIEND_TYPE.GameFriend;
        CommunityManager.Instance.SendFriendList(eFriendType, "");
    }

    public void OnCommunityFriendRefresh(Message.CommunityFriendRefresh message)
    {
        // The answer may belong to another list, which another window has requested. An update of this list doesn't end the search that is on display.
        if (message.eFriendType != eFriendType) return;
        if (message.strSearch.Length > 0 && DataManager.Instance.Access<Friend>().ListFiltered.Count > 0) m_strFound = message.strSearch;
        RefreshList(m_strFound);
    }

    /// <summary>Requests the list again. The text in the search field stays.</summary>
    public void OnCommunityFriendRequest() => CommunityManager.Instance.SendFriendList(eFriendType, "");

    protected override void OnCreated()
    {
        m_lbFriendCount.Text = $"0/{Config.GetMaxFriend()}";
        m_inputNickName.Placeholder = LocalizeText.Translation(LOOK_FOR);
        m_inputNickName.CharacterLimit = Config.config.pc_name_length_max;
        m_inputNickName.Changed.Add(OnChangeInputNickName);
        m_inputNickName.Submitted.Add(OnClickSearch);
        m_FriendList.Chosen.Add(chosen => m_plate.Set(chosen));
        ShowSort();
        OnChangeInputNickName();
    }

    /// <summary>
    /// Enables the search button if the text is long enough. Players who aren't friends can be found only by their full name, so more letters are needed for
    /// them.
    /// </summary>
    void OnChangeInputNickName() =>
        m_btnSearch.isEnabled = m_inputNickName.Value.Length >= (eFriendType == FriendUI.eFRIEND_TYPE.RecommendFriend ? Config.config.pc_name_length_min : 1);

    [Bound]
    void OnClickSearch()
    {
        if (m_btnSearch.isEnabled) CommunityManager.Instance.SendFriendList(eFriendType, m_inputNickName.Value);
    }

    [Bound]
    void OnClickRefresh()
    {
        m_inputNickName.Value = m_strFound = "";
        CommunityManager.Instance.SendFriendList(eFriendType, "");
    }

    [Bound]
    void ChangeSort(int eSortType)
    {
        if (m_eSortType == (FriendList.eSort)eSortType) return;
        m_eSortType = (FriendList.eSort)eSortType;
        ShowSort();
        RefreshList(m_strFound);
    }

    void ShowSort()
    {
        for (int i = 0; i < m_listWay.Count; i++) m_listWay[i].Node.Active = i == (int)m_eSortType;
    }

    /// <summary>Fills the list and keeps the selection, else selects the first player. A search without a result doesn't change the list.</summary>
    void RefreshList(string strSearch)
    {
        Friend model = DataManager.Instance.Access<Friend>();
        List<Friend.FriendInfo> whole = model[Friend.GetType((int)eFriendType)];
        if (strSearch.Length > 0 && model.ListFiltered.Count == 0) return;
        List<Person> list = FriendList.MakeList(eFriendType, m_eSortType, strSearch.Length > 0
            ? model.ListFiltered.Where(found => eFriendType == FriendUI.eFRIEND_TYPE.RecommendFriend || whole.Exists(one => one.nCharDbId == found.nCharDbId))
            : whole);
        m_FriendList.Fill(list);
        if (m_FriendList.HasChosen || m_FriendList.Choose(_ => true)) m_plate.Set(m_FriendList.ChosenData!);
        m_plate.Node.Active = list.Count > 0;
        if (eFriendType == FriendUI.eFRIEND_TYPE.GameFriend) m_lbFriendCount.Text = $"{list.Count}/{Config.GetMaxFriend()}";
        m_lbEmpty.Active = list.Count == 0;
        m_lbEmpty.Text = LocalizeText.Translation(eFriendType switch
        {
            FriendUI.eFRIEND_TYPE.GameFriend => NO_FRIENDS,
            FriendUI.eFRIEND_TYPE.AckFriend => ASKED_BY_NOBODY,
            FriendUI.eFRIEND_TYPE.RequestFriend => NOBODY_ASKED,
            _ => NOBODY_NEAR,
        });
    }
}
