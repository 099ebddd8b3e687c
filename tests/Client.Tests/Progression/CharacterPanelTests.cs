/*
 * Checks that the close button of the item panel deactivates it and sends a single CharItemDetail
 * message with bShow set.
 */
namespace Ardo.Progression;

public class CharacterPanelTests : GameHost
{
    public CharacterPanelTests()
        : base(patched: true) => new Node("Main").Add<Main>().Enabled = false;

    [Fact]
    public void AnItemPanelIsClosedOnceAndTellsTheWindow()
    {
        CharacterSeletedItemInfo panel = new Node("panel").Add<CharacterSeletedItemInfo>();
        panel.m_btnClose = new Node("close").Add<Button>();
        int told = 0;
        using IDisposable? listener = MessageManager.Instance!.Listen<Message.CharItemDetail>(message => told += message.bShow ? 1 : 0);
        panel.Initialize();
        // A second Initialize must not attach the click handler again, or one click would be
        // counted twice.
        panel.Initialize();
        panel.SetMyInfo();
        panel.m_btnClose.OnClick();
        Assert.Equal((1, false), (told, panel.Node.Active));
    }
}
