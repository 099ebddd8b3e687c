namespace Ardo.Progression;

/// <summary>A panel for a selected item of a character. The player closes it.</summary>
public sealed class CharacterSeletedItemInfo : Component
{
    public Button m_btnClose = null!;

    /// <summary>Sets up the button; the panel may be initialized more than once.</summary>
    public void Initialize()
    {
        m_btnClose.Clicked.Remove(OnClose);
        m_btnClose.Clicked.Add(OnClose);
    }

    public void SetMyInfo() => Node.Active = true;

    void OnClose()
    {
        MessageSender.Instance.CharItemDetail(bShow: true);
        Node.Active = false;
    }
}
