using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Tabs to choose who may whisper to the player. The choice has no effect.</summary>
public sealed class ChatSettingUI : UIBase2D
{
    public UIToggleGroup m_Categories = null!;

    public enum eCATEGORY
    {
        AllAccept,
        FriendAccept,
        AllDeny,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChatSetting;

    protected override void OnOpen()
    {
        base.OnOpen();
        m_Categories.Check((int)eCATEGORY.AllAccept);
    }
}
