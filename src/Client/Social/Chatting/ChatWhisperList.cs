using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>The player's whisper conversations, one for each partner.</summary>
public sealed class ChatWhisperList : Component
{
    public RowPool<Chat.WhisperChat> m_Grid = null!;

    Action<Chat.WhisperChat>? m_onSelectData;

    public void Initialize(Action<Chat.WhisperChat> onSelectData) => m_onSelectData = onSelectData;

    public void Open()
    {
        Node.Active = true;
        MakeWisperList();
    }

    public void Close() => Node.Active = false;

    /// <summary>Fills the list. Conversations without any line are left out.</summary>
    public void MakeWisperList() => m_Grid.Fill(DataManager.Instance.Access<Chat>().GetWisperList.Values.Where(whisper => whisper.strLastContent.Length > 0));

    internal void Select(Chat.WhisperChat whisper) => m_onSelectData?.Invoke(whisper);

    [Bound]
    void OnOpenAddChatPopup() => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.ChatAddWhisper, default);
}
