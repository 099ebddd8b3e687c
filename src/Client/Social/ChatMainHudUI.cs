using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_chatting;

namespace Ardo.Social;

/// <summary>The latest chat lines on the game screen, and an input field.</summary>
public sealed partial class ChatMainHudUI : Component, IHudPanel
{
    const int LINES = 5;
    const float FADE_AFTER = 20, FADE_TIME = 2, QUIET = 0.45f;

    const string FADE = "fade";

    /// <summary>Minutes after a whisper during which the input field opens with the other player as receiver.</summary>
    const int FRESH = 5;

    /// <summary>The visible lines, oldest first.</summary>
    public List<ChatMainHudSlot> m_listChatSlot = [];

    public Widget m_objLines = null!;

    /// <summary>Contains the lines. The player can scroll to the older ones if they are higher than the view.</summary>
    public ScrollView m_scroll = null!;

    /// <summary>The position of the lines while the input field is closed, and while it is open.</summary>
    public Node m_linesReading = null!, m_linesWriting = null!;

    public Button m_btnChat = null!;
    public InputField m_inputChat = null!;

    readonly MessageSubscriptions m_messages = new();

    static ChatDrafts Drafts => DataManager.Instance.Access<ChatDrafts>();

    Routine? m_coQuiet;

    /// <summary>Whether lines have arrived that aren't shown yet. The list is refilled at most once per frame.</summary>
    bool m_bStale;

    protected override void OnCreated()
    {
        m_inputChat.Submitted.Add(OnSubmit);
        m_inputChat.Left.Add(OnLeave);
        m_inputChat.Changed.Add(() => Drafts[ChatDrafts.Audience.Screen] = ChatSplitter.HasWords(m_inputChat.Value) ? m_inputChat.Value : "");
        m_inputChat.CharacterLimit = ChatDrafts.Audience.Screen.Room;
        m_inputChat.Active = false;
        DataManager.Instance.Access<Chat>().OnAdd += OnAdd;
        m_messages.On<Message.CommunityPushChat>(_ => m_bStale = true).On<Message.GameUpdateSocialInfo>(_ => SetSocial())
            .On<Message.GamePetUpdateInfo>(_ => ShowTricks());
        InitializeSocial();
        PushNew();
    }

    protected override void OnDestroyed()
    {
        m_messages.Release();
        if (DataManager.Instance.Known<Chat>() is { } chat) chat.OnAdd -= OnAdd;
    }

    /// <summary>Shows the latest lines, from the bottom upwards.</summary>
    void PushNew()
    {
        m_bStale = false;
        IReadOnlyList<Chat.Cache> lines = ChatLanguage.Filter(DataManager.Instance.Access<Chat>().GetTotalList());
        Chat.Cache[] shown = [.. lines.TakeLast(Math.Min(LINES, m_listChatSlot.Count))];
        float height = 0;
        for (int i = m_listChatSlot.Count - 1; i >= 0; i--)
        {
            int line = i - (m_listChatSlot.Count - shown.Length);
            if (line >= 0) m_listChatSlot[i].SetData(shown[line]);
            height += line < 0 ? 0 : m_listChatSlot[i].Height;
            m_listChatSlot[i].Node.Active = line >= 0;
            m_listChatSlot[i].Node.LocalPosition = new(0, height - (m_objLines.Height / 2f), 0);
        }
        // If there is nothing to scroll, the list is disabled: the mouse wheel then moves the camera, and touches reach the move pad and the world.
        m_scroll.Enabled = m_scroll.Node.Get<TouchArea>()!.Enabled = height > m_objLines.Height;
        m_scroll.ResetPosition();
        Wake();
    }

    /// <summary>
    /// Refills the list if lines have arrived, and opens the input field when Enter is pressed, not when it is released, because fast typists continue before
    /// that. Runs after all fields have read their keys, so that the same key press doesn't submit the field.
    /// </summary>
    protected override void LateStep()
    {
        if (m_bStale) PushNew();
        // A dead player must be able to ask for help, so the revival window doesn't block the chat.
        if (Input.KeyPressed("Enter") && !m_inputChat.Active
            && (UIManager.Instance?.IsOpenPopup() != true || UIManager.Instance.IsUppermost(eUI_TYPE.MsgBoxRevival))
            && UIManager.Instance?.IsOpenMenu() != true && UIManager.Instance?.IsOpenUI(eUI_TYPE.SleepMode) != true
            && UIManager.Instance?.AwaitsEnter != true && InputManager.Instance?.LastTalk.IsFresh != true)
            OnClickChat();
    }

    [Bound]
    void OnClickChat()
    {
        Close();
        m_inputChat.Active = true;
        m_btnChat.Active = false;
        string text = Drafts.Find(ChatDrafts.Audience.Screen);
        // An unfinished line keeps its receiver, even if another player has whispered since.
        if (text.Length == 0) text = Drafts.Begun = Beginning();
        m_inputChat.Value = text;
        m_inputChat.Selected = true;
        PlaceLines();
        Wake();
    }

    /// <summary>
    /// Returns "/name " to answer a recent whisper; empty if there is none, or if the player has written to a channel since. The player sees this text in the
    /// field and can delete it.
    /// </summary>
    static string Beginning() =>
        DataManager.Instance.Access<Chat>().GetTotalList()
            .FindLast(line => line.isMyChat || line.eType == ChattingType_e.Whisper) is { eType: ChattingType_e.Whisper } whisper
        && TimeManager.ServerTicks - whisper.time_ < FRESH * TimeSpan.TicksPerMinute
            ? ChatSplitter.To(whisper.isMyChat ? whisper.strTarget : whisper.strAuthor) : "";

    void OnSubmit()
    {
        string text = m_inputChat.Value.TrimStart();
        m_inputChat.Value = "";
        if (text.Length > 0) Say(text);
    }

    /// <summary>Closes the input field. Its text is kept as a draft, unless the player pressed Escape.</summary>
    void OnLeave()
    {
        if (m_inputChat.GivenUp) m_inputChat.Value = "";
        m_inputChat.Active = false;
        m_btnChat.Active = true;
        PlaceLines();
    }

    void Say(string text)
    {
        (string target, string words) = ChatSplitter.Address(text, Drafts.Begun);
        ChattingType_e type = target.Length > 0 ? ChattingType_e.Whisper : ChattingType_e.Normal;
        foreach (string piece in ChatSplitter.Of(LanguageFilter.Instance.filter(words, isNick: false)))
            SocialManager.Instance?.Say(new(type, target, piece, ChatDrafts.Audience.Screen, ChatSplitter.To(target) + piece));
    }

    /// <summary>Moves the lines above the input field while the field is open.</summary>
    void PlaceLines() => m_objLines.Node.LocalPosition = (m_inputChat.Active ? m_linesWriting : m_linesReading).LocalPosition;

    void OnAdd(Chat.Cache cache) => m_bStale = true;

    /// <summary>Shows the lines at full opacity, and fades them after a while.</summary>
    void Wake()
    {
        Tween.Stop(this, FADE);
        m_objLines.Alpha = 1;
        m_coQuiet?.Stop();
        m_coQuiet = After(FADE_AFTER, () => Tween.Run(this, 1, QUIET, FADE_TIME, alpha => m_objLines.Alpha = alpha, name: FADE));
    }
}
