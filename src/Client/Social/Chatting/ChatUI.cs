using Ardo.Data;
using Ardo.Guilds;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_chatting;
using result_code;

namespace Ardo.Social;

/// <summary>All that is said, by channels, and the conversations with single people.</summary>
public sealed partial class ChatUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const string LAST_CATEGORY = "_ChattingCategory";

    /// <summary>The first of a text for each category.</summary>
    const int LISTENERS = 83070;

    const int NO_GUILD = 83148;

    public UIToggleGroup m_Categories = null!;
    public ChatNormalList m_chatNormalList = null!;
    public ChatWhisperList m_chatWhisperList = null!;
    public ChatEmojiContainer m_emojiContainer = null!;
    public ChatServerCoolTime m_serverCoolTime = null!;

    /// <summary>Somebody has whispered something new.</summary>
    public Node m_whisperNewMark = null!;

    /// <summary>Above a conversation: with whom, and the way back to all of them.</summary>
    public Node m_objPartner = null!;

    /// <summary>Above all others: who hears what is said here.</summary>
    public Label m_lbPartner = null!, m_lbListeners = null!;

    /// <summary>In which language lines are shown.</summary>
    public CustomDropBox m_language = null!;

    eCATEGORY m_eCategory = eCATEGORY._None;

    /// <summary>Lines have come that don't stand there yet. However many speak at once, they are shown once a frame.</summary>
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

        /// <summary>For those who watch over the game; nobody else has its tab.</summary>
        Gm,

        /// <summary>Calls for people to go along.</summary>
        Recruit,
    }

    static Chat Model => DataManager.Instance.Access<Chat>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChatUI;

    /// <summary>Leaves all menus for a conversation with somebody.</summary>
    /// <param name="nCharMetaID">0 when only his picture is known.</param>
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

    /// <summary>The conversation with somebody, begun when there is none.</summary>
    public void SelectWhisperCompanion(string strTarget, int nCharMetaID, int nLevel, string strCharImage)
    {
        Show(eCATEGORY.Whisper);
        OnSelectWhisperData(Model.AddWhisperCompanion(strTarget, nCharMetaID, nLevel, strCharImage));
        Write();
    }

    /// <summary>With a broken line all windows go. Whoever was in this one goes on there once he is back.</summary>
    public override void Destroy()
    {
        (Drafts.ReopenChat, Drafts.Partner) = (m_bOpen && NetworkManager.Instance?.p_ReConnect > 0, m_pSelectWhisperData);
        base.Destroy();
    }

    /// <summary>What lies open above the lines goes first.</summary>
    public override eBACK_TYPE Back() => m_language.Close() || m_emojiContainer.Close() ? eBACK_TYPE.FALSE : base.Back();

    /// <summary>Begins where the player was last, if he may still speak there. Whoever comes back hears of his party a moment later.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        m_bOpen = true;
        Model.OnAdd += RefreshCache;
        Keep(new Subscription(() => Model.OnAdd -= RefreshCache));
        On(Drafts.Returned, ShowDraft);
        Model.SetRecruitGarden(false);
        eCATEGORY last = (eCATEGORY)Preferences.GetInt(LAST_CATEGORY, (int)eCATEGORY.Normal);
        Show(last is >= eCATEGORY.Whole and <= eCATEGORY.Guild or eCATEGORY.Recruit && (Drafts.ReopenChat || WhyNotIn(last) == "")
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

    /// <summary>The key that opens the line on the screen leads into this one, too.</summary>
    protected override void Update()
    {
        if (Input.KeyReleased("Enter") && !Input.Writing) Write();
        // A line that had to wait has gone out, and the next one waits.
        if (Waits && !m_serverCoolTime.Node.Active) ShowEntry();
    }

    protected override void LateStep()
    {
        if (m_bStale) OnRefresh();
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        m_bStale = false;
        bool partners = m_eCategory == eCATEGORY.Whisper && m_pSelectWhisperData is null;
        m_chatNormalList.Node.Active = !partners;
        m_objPartner.Active = m_pSelectWhisperData is not null;
        m_lbPartner.Text = Label.Escape(m_pSelectWhisperData?.strTarget ?? "");
        m_lbListeners.Text = m_pSelectWhisperData is not null ? "" : WhyNotIn(m_eCategory) is { Length: > 0 } why ? why
            : LocalizeText.Translation(LISTENERS + (int)m_eCategory);
        if (partners) m_chatWhisperList.Open();
        else
        {
            m_chatWhisperList.Close();
            m_chatNormalList.SetList(
                ChatLanguage.Filter(m_pSelectWhisperData?.liCacheList
                    ?? (m_eCategory == eCATEGORY.Whole ? Model.GetTotalList() : Model.GetChatList(GetChattingType(m_eCategory)))),
                m_pSelectWhisperData is not null);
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
        eCATEGORY.Recruit => ChattingType_e.Recruit,
        _ => ChattingType_e.Normal,
    };

    /// <summary>
    /// Whoever joins or leaves while the window is open speaks there at once, or no more. He stays where he is: what he writes just then
    /// is for nobody else.
    /// </summary>
    void SetTabs()
    {
        foreach (eCATEGORY category in (ReadOnlySpan<eCATEGORY>)[eCATEGORY.Party, eCATEGORY.Guild, eCATEGORY.Recruit])
            m_Categories.GetToggle((int)category)!.DisabledReason = category == m_eCategory ? "" : WhyNotIn(category);
        Refresh();
    }

    /// <summary>Why the player has no say there, in words for him; "" when he has.</summary>
    internal static string WhyNotIn(eCATEGORY category) => category switch
    {
        eCATEGORY.Party when DataManager.Instance.Access<Party>().PartyMemberCount == 0 => LocalizeText.Translation((int)ResultCode_e.PARTY_NOT_MEMBER),
        eCATEGORY.Guild when GuildManager.Instance?.GuildInfo is null => LocalizeText.Translation(NO_GUILD),
        eCATEGORY.Recruit when !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon) =>
            ContentsOpenManager.Instance.GetNotContentsOpenMessage(DisplayUIType_e.Dungeon),
        eCATEGORY.Recruit => DataManager.Instance.Access<Data.World>().LeaveFirst,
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
    }

    [Bound]
    void OnClickPartners() => ChangeTab(eCATEGORY.Whisper);

    /// <summary>A line has come while the window is open.</summary>
    void RefreshCache(Chat.Cache pCache)
    {
        if (m_pSelectWhisperData is { } partner && pCache.eType == ChattingType_e.Whisper
            && partner.strTarget == (pCache.isMyChat ? pCache.strTarget : pCache.strAuthor))
            partner.isNewMessage = false;
        // What stands in another list changes nothing here but the mark of new whispers. The list of all
        // stands still to be read, but for what comes from above.
        m_bStale |= m_eCategory == eCATEGORY.Whole ? pCache.eType is ChattingType_e.GM or ChattingType_e.GmCommand
            : GetChattingType(m_eCategory) == pCache.eType;
        m_whisperNewMark.Active = Model.isWhisperNewMessage();
    }
}
