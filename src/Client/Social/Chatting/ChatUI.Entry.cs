using Ardo.Data;
using Ardo.Guilds;
using Ardo.Ui;
using ardo_msg_chatting;

namespace Ardo.Social;

// The input field of the chat window.
public sealed partial class ChatUI
{
    const int TOO_SHORT = 2, STRANGE_LETTER = 3, FORBIDDEN_WORD = 4, NOT_SENT = 88642, OTHERS = 83056;
    const string HIDDEN = "**";

    public Node m_ChatEntry = null!;
    public InputField m_inputText = null!;
    public Button m_btnSendInput = null!, m_btnEmoticon = null!;

    /// <summary>
    /// The audience for which the text in the field was written. It doesn't change with the channel, so that the text can't reach anybody else.
    /// </summary>
    ChatDrafts.Audience m_pAudience;

    static ChatDrafts Drafts => DataManager.Instance.Access<ChatDrafts>();

    /// <summary>The audience of the channel or conversation that is open now.</summary>
    ChatDrafts.Audience Present => m_pSelectWhisperData is { } partner ? new(ChattingType_e.Whisper, partner.strTarget)
        : new(GetChattingType(m_eCategory), Group: m_eCategory switch
        {
            eCATEGORY.Party => DataManager.Instance.Access<Party>().PartyId,
            eCATEGORY.Guild => GuildManager.Instance?.GuildInfo?.Db_id ?? 0,
            _ => 0,
        });

    /// <summary>The reason why the text in the field can't be sent, as text for the player; empty if it can.</summary>
    string SendProblem => ChannelProblem(m_eCategory) is { Length: > 0 } why ? why : m_pAudience == Present ? "" : LocalizeText.Translation(OTHERS);

    /// <summary>Whether the cool-down for chat lines is running and applies to the open channel.</summary>
    bool Waits => m_eCategory is eCATEGORY.Server or eCATEGORY.Normal && !Model.IsServerChat();

    void InitializeEntry()
    {
        m_inputText.CharacterLimit = ardo_define.ardo_defineConstants.CHAT_STRING_MAX_COUNT;
        m_inputText.Changed.Add(() =>
        {
            Drafts[m_pAudience] = m_inputText.Value;
            if (m_inputText.Value.Length == 0) ShowEntry();
        });
        m_inputText.Submitted.Add(() =>
        {
            OnSendText();
            // The field stays focused, so that the player can write the next line.
            Write();
        });
        // Escape in an empty field closes the window. Windows ignore the key while text is being written, so writing ends here.
        m_inputText.Left.Add(() => Input.Writing &= m_inputText is not { GivenUp: true, Value.Length: 0 });
    }

    /// <summary>Focuses the field later, because the key or click that causes this call would take the focus away again.</summary>
    void Write() => App.Post(() => m_inputText.Selected = m_inputText.Node.ActiveInTree);

    /// <summary>Shows the draft for the current audience.</summary>
    void ShowDraft()
    {
        m_pAudience = Present;
        m_inputText.Value = Drafts.Find(m_pAudience);
    }

    void ShowEntry()
    {
        // An empty field can switch to the current audience.
        if (m_inputText.Value.Length == 0 && m_pAudience != Present) ShowDraft();
        bool speaks = m_eCategory is not (eCATEGORY.Whole or eCATEGORY.Gm or eCATEGORY.Recruit)
            && (m_eCategory != eCATEGORY.Whisper || m_pSelectWhisperData is not null), waits = speaks && Waits;
        m_ChatEntry.Active = speaks;
        foreach (Button button in (ReadOnlySpan<Button>)[m_btnSendInput, m_btnEmoticon])
        {
            if (waits) button.isEnabled = false;
            else button.DisabledReason = SendProblem;
        }
        m_serverCoolTime.Show(waits);
    }

    [Bound]
    void OnSendText()
    {
        string text = m_inputText.Value;
        if (text.Length > 0 && SendProblem is { Length: > 0 } why)
        {
            InGameNoticeUI.ShowFeedbackMessage(why);
            return;
        }
        // Square brackets are colour codes, which could change the other players' chat.
        if (text.Length > 0) OnSendTextMessage(text.AsSpan().ContainsAny('[', ']') ? HIDDEN : text);
    }

    [Bound]
    void OnOpenEmoji() => m_emojiContainer.Toggle();

    /// <summary>Sends an emoticon. The text in the field stays.</summary>
    void OnSendEmojiMessage(int nEmojiMessage)
    {
        DataManager.Instance.Access<Data.Social>().GetChatEmoticon(nEmojiMessage)?.IsNew = false;
        string picture = Emoticons.Write(nEmojiMessage);
        ReqChat(m_pSelectWhisperData?.strTarget ?? "", picture, "", m_inputText.Value);
        m_emojiContainer.Close();
    }

    /// <summary>
    /// Sends a text. "/name text" becomes a whisper, except in a conversation, where everything goes to the partner. A text that can't be sent stays in the
    /// field.
    /// </summary>
    void OnSendTextMessage(string strText)
    {
        (string target, strText) = ChatSplitter.Address(strText);
        strText = strText.Trim();
        int check = UtilStream.isVaildChat(strText, 1);
        Debug.Log($"[mox] result - {check}");
        if (check == STRANGE_LETTER) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_SENT));
        if (check is TOO_SHORT or STRANGE_LETTER) return;
        // Outside of a conversation the field keeps the "/name ", so that the next line goes to the same player.
        ReqChat(m_pSelectWhisperData?.strTarget ?? target, check == FORBIDDEN_WORD ? LanguageFilter.Instance.filter(strText, isNick: false) : strText,
            m_inputText.Value, m_pSelectWhisperData is null ? ChatSplitter.To(target) : "");
        ShowDraft();
    }

    /// <param name="strWritten">The content of the field that is being sent.</param>
    /// <param name="strRest">The content of the field from now on.</param>
    void ReqChat(string strTarget, string strText, string strWritten, string strRest)
    {
        ChattingType_e type = strTarget.Length > 0 ? ChattingType_e.Whisper : GetChattingType(m_eCategory);
        Drafts[m_pAudience] = strRest;
        SocialManager.Instance?.Say(new(type, strTarget, strText, m_pAudience, strWritten, strRest));
        ShowEntry();
    }
}
