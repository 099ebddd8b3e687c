/*
 * Runs a window whose three tabs share one list. Opening it or switching tabs goes through
 * ChangeTab, which requests friends or guild members if this opening hasn't done so yet, and at
 * once draws what the client already holds. Messages then call Fill again for their category. Fill
 * compares that category with m_eCategory, so ChangeTab has to set the field first.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_msg_define;
using unit_meta;

namespace Ardo.Social;

/// <summary>Selects the receiver of a whisper: a player found by name, a friend or a member of the guild.</summary>
public sealed class ChatAddWhisperUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int MOST_FOUND = 5, NOBODY_FOUND = 83050, NO_FRIENDS = 21014, LOOK_FOR = 82409, AWAY = 83053, ALONE_IN_GUILD = 83054;

    public UIToggleGroup m_Categories = null!;
    public InputField m_inputNickName = null!;
    public Node m_objSearch = null!;
    public RowPool<Person> m_grid = null!;
    public Label m_lbFindSearch = null!;

    eCATEGORY m_eCategory;
    /// <summary>
    /// Set when the request is sent, not when data arrives, so switching back and forth sends one
    /// request per opening. OnClickRefresh ignores them.
    /// </summary>
    bool m_bFriendInfoLoad, m_bGuildInfoLoad;
    /// <summary>
    /// The last name sent since the search tab was entered. The input field is emptied on submit,
    /// so refreshing repeats the search from here.
    /// </summary>
    string m_strLastSearch = "";

    /// <summary>
    /// The values are toggle indexes in m_Categories, so their order must match the toggles.
    /// </summary>
    public enum eCATEGORY
    {
        Search,
        Friend,
        Guild,
    }

    static Search Found => DataManager.Instance.Access<Search>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChatAddWhisper;

    public override void Initialize()
    {
        m_Categories.SetEvent((index, on) =>
        {
            if (on && (eCATEGORY)index != m_eCategory) ChangeTab((eCATEGORY)index);
        });
        m_inputNickName.Placeholder = LocalizeText.Translation(LOOK_FOR);
        m_inputNickName.CharacterLimit = ConfigManager.Instance.config.pc_name_length_max;
        m_inputNickName.Submitted.Add(OnClickSearch);
        On<Message.CommunityFriendRefresh>(() => Fill(eCATEGORY.Friend));
        On<Message.CommunitySearchCharacter>(() => Fill(eCATEGORY.Search));
        On<Message.GuildOwnChange>(() => Fill(eCATEGORY.Guild));
    }

    public void Set(UIEmptyParam param)
    {
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Players may have come online or gone since the window was last open, so the lists are requested again.
        m_bFriendInfoLoad = m_bGuildInfoLoad = false;
        m_Categories.GetToggle((int)eCATEGORY.Guild)!.DisabledReason = ChatUI.ChannelProblem(ChatUI.eCATEGORY.Guild);
        // Checked without the event, whose handler would do nothing if m_eCategory were still
        // Search from the last time. The direct call below clears the old results in either case.
        m_Categories.Check((int)eCATEGORY.Search, bUseEvent: false);
        ChangeTab(eCATEGORY.Search);
    }

    void ChangeTab(eCATEGORY eCategory)
    {
        m_eCategory = eCategory;
        m_objSearch.Active = eCategory == eCATEGORY.Search;
        if (eCategory == eCATEGORY.Search)
        {
            m_strLastSearch = "";
            Found.Clear();
        }
        else if (eCategory == eCATEGORY.Friend ? !m_bFriendInfoLoad : !m_bGuildInfoLoad) OnClickRefresh();
        Fill(eCategory);
    }

    [Bound]
    void OnClickSearch()
    {
        OnSendSearchMessage(m_inputNickName.Value.Trim());
        m_inputNickName.Value = "";
    }

    /// <summary>Requests the visible list again.</summary>
    [Bound]
    void OnClickRefresh()
    {
        if (m_eCategory == eCATEGORY.Search) OnSendSearchMessage(m_strLastSearch);
        else if (m_eCategory == eCATEGORY.Friend)
        {
            m_bFriendInfoLoad = true;
            NetworkManager.Instance?.cq_social_list(social_relationship._friend, "");
        }
        else
        {
            m_bGuildInfoLoad = true;
            GuildManager.ReqGuildBaseInfos(GuildUI.ePAGE.ChatWhisper);
        }
    }

    void OnSendSearchMessage(string strTarget)
    {
        // Reached with a blank field, or by a refresh before the first search. The last name is
        // kept.
        if (strTarget.Length == 0) return;
        m_strLastSearch = strTarget;
        NetworkManager.Instance?.cq_search_character(strTarget, 0, MOST_FOUND);
    }

    static bool HasUnit(Person person) => MetaTable.Instance.Get<unit_data>(person.UnitMetaId) is not null;

    void Fill(eCATEGORY category)
    {
        // A message for a hidden tab can be dropped, because ChangeTab reads the data again when
        // that tab is shown.
        if (category != m_eCategory) return;
        // Friends and members whose unit id has no table row are left out. The sort is stable:
        // online members come first, otherwise the order stays.
        Person[] people =
        [
            .. category switch
            {
                eCATEGORY.Search => (Found.SearchInfoList ?? []).Select(Person.Of),
                eCATEGORY.Friend => DataManager.Instance.Access<Friend>()[social_relationship._friend].Select(Person.Of).Where(HasUnit),
                _ => Person.MembersOf(GuildManager.Instance?.GuildInfo).Where(HasUnit).OrderByDescending(member => member.IsOnline),
            },
        ];
        // A power of 0 is shown as a number for friends, but left blank on the other tabs.
        m_grid.Fill(people.Select(person => person with
        {
            Actions = [FriendActions.Whisper(person)], Note = person.IsOnline ? "" : LocalizeText.Translation(AWAY),
            PowerText = category == eCATEGORY.Friend ? $"{person.Power}" : person.Power == 0 ? "" : UiFormat.Number(person.Power),
        }));
        m_grid.ScrollToStart();
        m_lbFindSearch.Active = people.Length == 0;
        // An empty search tab asks for a name until one has been sent, and after that says that
        // nobody was found.
        m_lbFindSearch.Text = LocalizeText.Translation(category == eCATEGORY.Friend ? NO_FRIENDS : category == eCATEGORY.Guild ? ALONE_IN_GUILD
            : m_strLastSearch.Length > 0 ? NOBODY_FOUND : LOOK_FOR);
    }
}
