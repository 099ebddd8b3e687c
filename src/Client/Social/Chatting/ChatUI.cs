using Ardo.Data;
using Ardo.Guilds;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_chatting;
using result_code;

namespace Ardo.Social;

/// <summary>The chat window: a list of lines for each channel, and conversations with single players.</summary>
public sealed partial class ChatUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const string LAST_CATEGORY = "_ChattingCategory";

    /// <summary>First of the consecutive text ids that say who can read each category.</summary>
    const int LISTENERS = 83070;

    const int NO_GUILD = 83148;

    public UIToggleGroup m_Categories = null!;
    public ChatNormalList m_chatNormalList = null!;
    public ChatWhisperList m_chatWhisperList = null!;
    public ChatEmojiContainer m_emojiContainer = null!;
    public ChatServerCoolTime m_serverCoolTime = null!;

    /// <summary>Shown if there is an unread whisper.</summary>
    public Node m_whisperNewMark = null!;

    /// <summary>The bar above a conversation, with the partner's name and a button back to the list of conversations.</summary>
    public Node m_objPartner = null!;

    /// <summary>The name of the conversation's partner, and for channels a text that says who reads them.</summary>
    public Label m_lbPartner = null!, m_lbListeners = null!;

    /// <summary>Selects the language of the chat lines that are shown.</summary>
    public CustomDropBox m_language = null!;

    eCATEGORY m_eCategory = eCATEGORY._None;

    /// <summary>Whether lines have arrived that aren't shown yet. The list is refilled at most once per frame.</summary>
    bool m_bStale;

    bool m_bOpen;

    Chat.WhisperChat? m_pSelectWhisperData;

    public enum eCATEGORY
    {
        _None = -1,
        Whole,
        Server,
        Normal,
        Whisper,
        Party,
        Guild,

        /// <summary>The announcements of the server's operators, which players can only read.</summary>
        Gm,

        /// <summary>Lines that recruit players for a dungeon.</summary>
        Recruit,
    }

    static Chat Model => DataManager.Instance.Access<Chat>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChatUI;

    /// <summary>Closes all menus and opens a conversation with a player.</summary>
    /// <param name="nCharMetaID">0 if only the picture of the player is known.</param>
    public static void Whisper(string strTarget, int nCharMetaID, int nLevel, string strCharImage)
    {
        UIManager.Instance?.UICloseAllMenu();
        MessageSender.Instance.MenuToggle();
        UIManager.Instance?.Open<ChatUI, UIEmptyParam>(eUI_TYPE.ChatUI, default)?.SelectWhisperCompanion(strTarget, nCharMetaID, nLevel, strCharImage);
    }

    public override void Initialize()
    {
        m_Categories.SetEvent((index, on) =>
        {
            if (!on || (eCATEGORY)index == m_eCategory) return;
            ChangeTab((eCATEGORY)index);
            Write();
        });
        On<Message.PartyGameBoardCount>(SetTabs);
        On<Message.GuildOwnChange>(SetTabs);
        m_chatWhisperList.Initialize(OnSelectWhisperData);
        m_emojiContainer.Initialize(OnSendEmojiMessage);
        m_serverCoolTime.Initialized(ShowEntry);
        m_language.Initialize(ChatLanguage.Names, ChatLanguage.Chosen, null, language =>
        {
            ChatLanguage.Chosen = language;
            Refresh();
            MessageSender.Instance.CommunityPushChat();
        });
        InitializeEntry();
    }

    public void Set(UIEmptyParam param)
    {
    }

    /// <summary>Opens the conversation with a player, and creates it if there is none.</summary>
    public void SelectWhisperCompanion(string strTarget, int nCharMetaID, int nLevel, string strCharImage)
    {
        Show(eCATEGORY.Whisper);
        OnSelectWhisperData(Model.AddWhisperCompanion(strTarget, nCharMetaID, nLevel, strCharImage));
        Write();
    }

    /// <summary>Stores whether the chat was open, so that it opens again after a reconnect: all windows are destroyed when the connection is lost.</summary>
    public override void Destroy()
    {
        (Drafts.ReopenChat, Drafts.Partner) = (m_bOpen && NetworkManager.Instance?.p_ReConnect > 0, m_pSelectWhisperData);
        base.Destroy();
    }

    /// <summary>Closes the drop-down list or the emoticon panel first, if one is open.</summary>
    public override eBACK_TYPE Back() => m_language.Close() || m_emojiContainer.Close() ? eBACK_TYPE.FALSE : base.Back();

    /// <summary>
    /// Opens the channel that was used last, if the player may write there. After a reconnect, the permission isn't checked, because the party's data arrives
    /// later.
    /// </summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        m_bOpen = true;
        Model.OnAdd += RefreshCache;
        Keep(new Subscription(() => Model.OnAdd -= RefreshCache));
        On(Drafts.Returned, ShowDraft);
        Model.SetRecruitGarden(false);
        eCATEGORY last = (eCATEGORY)Preferences.GetInt(LAST_CATEGORY, (int)eCATEGORY.Normal);
        Show(last is >= eCATEGORY.Whole and <= eCATEGORY.Recruit && (Drafts.ReopenChat || ChannelProblem(last) == "")
            ? last : eCATEGORY.Normal);
        if (Drafts is { ReopenChat: true, Partner: { } partner }) OnSelectWhisperData(partner);
        UIManager.Instance?.GetOpenWindow(eUI_TYPE.GameBoard)?.Hide(true);
    }

    protected override void OnClose()
    {
        m_bOpen = false;
        UIManager.Instance?.GetOpenWindow(eUI_TYPE.GameBoard)?.Hide(false);
        base.OnClose();
    }

    /// <summary>Focuses the input field when Enter is pressed.</summary>
    protected override void Update()
    {
        if (Input.KeyReleased("Enter") && !Input.Writing) Write();
        // A line that had to wait has just been sent, so the cool-down has started again.
        if (Waits && !m_serverCoolTime.Node.Active) ShowEntry();
    }

    protected override void LateStep()
    {
        if (m_bStale) OnRefresh();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        bool isNew = m_bStale;
        m_bStale = false;
        bool partners = m_eCategory == eCATEGORY.Whisper && m_pSelectWhisperData is null;
        m_chatNormalList.Node.Active = !partners;
        m_objPartner.Active = m_pSelectWhisperData is not null;
        m_lbPartner.Text = Label.Escape(m_pSelectWhisperData?.strTarget ?? "");
        m_lbListeners.Text = m_pSelectWhisperData is not null ? "" : ChannelProblem(m_eCategory) is { Length: > 0 } why ? why
            : LocalizeText.Translation(LISTENERS + (int)m_eCategory);
        if (partners) m_chatWhisperList.Open();
        else
        {
            m_chatWhisperList.Close();
            m_chatNormalList.SetList(
                ChatLanguage.Filter(m_pSelectWhisperData?.liCacheList
                    ?? (m_eCategory == eCATEGORY.Whole ? Model.GetTotalList() : Model.GetChatList(GetChattingType(m_eCategory)))),
                isNew);
        }
        m_whisperNewMark.Active = Model.isWhisperNewMessage();
        ShowEntry();
    }

    static ChattingType_e GetChattingType(eCATEGORY category) => category switch
    {
        eCATEGORY.Server => ChattingType_e.All,
        eCATEGORY.Whisper => ChattingType_e.Whisper,
        eCATEGORY.Party => ChattingType_e.Party,
        eCATEGORY.Guild => ChattingType_e.Guild,
        eCATEGORY.Gm => ChattingType_e.GM,
        eCATEGORY.Recruit => ChattingType_e.Recruit,
        _ => ChattingType_e.Normal,
    };

    /// <summary>
    /// Updates which tabs are enabled when the player joins or leaves a group. The current tab stays open, so that a text that is being written doesn't end up
    /// in another channel.
    /// </summary>
    void SetTabs()
    {
        foreach (eCATEGORY category in (ReadOnlySpan<eCATEGORY>)[eCATEGORY.Party, eCATEGORY.Guild, eCATEGORY.Recruit])
            m_Categories.GetToggle((int)category)!.DisabledReason = category == m_eCategory ? "" : ChannelProblem(category);
        Refresh();
    }

    /// <summary>Returns why the player can't use a channel, as text for him; empty if he can.</summary>
    internal static string ChannelProblem(eCATEGORY category) => category switch
    {
        eCATEGORY.Party when DataManager.Instance.Access<Party>().PartyMemberCount == 0 => LocalizeText.Translation((int)ResultCode_e.PARTY_NOT_MEMBER),
        eCATEGORY.Guild when GuildManager.Instance?.GuildInfo is null => LocalizeText.Translation(NO_GUILD),
        eCATEGORY.Recruit when !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon) =>
            ContentsOpenManager.Instance.GetNotContentsOpenMessage(DisplayUIType_e.Dungeon),
        eCATEGORY.Recruit => DataManager.Instance.Access<Data.World>().LeaveRunMessage,
        _ => "",
    };

    void Show(eCATEGORY category)
    {
        m_Categories.Check((int)category, bUseEvent: false);
        ChangeTab(category);
    }

    void ChangeTab(eCATEGORY eCategory)
    {
        m_eCategory = eCategory;
        Preferences.Set(LAST_CATEGORY, (int)m_eCategory);
        m_pSelectWhisperData = null;
        m_emojiContainer.Close();
        ShowDraft();
        SetTabs();
    }

    void OnSelectWhisperData(Chat.WhisperChat data)
    {
        m_pSelectWhisperData = data;
        data.isNewMessage = false;
        ShowDraft();
        Refresh();
        Write();
    }

    [Bound]
    void OnClickPartners() => ChangeTab(eCATEGORY.Whisper);

    /// <summary>Marks the list as outdated if a new line belongs to it, and updates the badge for unread whispers.</summary>
    void RefreshCache(Chat.Cache pCache)
    {
        if (m_pSelectWhisperData is { } partner && pCache.eType == ChattingType_e.Whisper
            && partner.strTarget == (pCache.isMyChat ? pCache.strTarget : pCache.strAuthor))
            partner.isNewMessage = false;
        // Lines of other channels change only the badge for new whispers. The list of all channels doesn't move while it is being read, except for lines from
        // game masters.
        m_bStale |= m_eCategory == eCATEGORY.Whole ? pCache.eType is ChattingType_e.GM or ChattingType_e.GmCommand
            : GetChattingType(m_eCategory) == pCache.eType;
        m_whisperNewMark.Active = Model.isWhisperNewMessage();
    }
}
