/*
 * Builds an options page by hand and checks when its developer switches appear and that they are
 * tied to `AutoMachine`. The page gets its widgets before the first `Step`, which lets it start
 * and read the game mode and the stored switches.
 */
namespace Ardo.Auto;

/// <summary>Five clicks on a button of the options open the developer switches, except in the game mode `LIVE`.</summary>
public class OptionAutomateTests : GameHost
{
    /// <summary>
    /// `Main` is needed only for its instance, which holds the game mode, so the component is
    /// disabled.
    /// </summary>
    public OptionAutomateTests() => new Node("Main").Add<Main>().Enabled = false;

    [Theory]
    [InlineData(Developer.GAME_MODE.LIVE, false)]
    [InlineData(Developer.GAME_MODE.NORMAL, true)]
    public void FiveClicksRevealTheDeveloperSwitches(Developer.GAME_MODE mode, bool offered)
    {
        Main.Instance!.DEV.GameMode = mode;
        // Set before the page starts, so that one toggle has a stored value to show: index 2
        // below.
        UIHide.AutoMachine.Instance.SetAuto(UIHide.AutoMachineType.Reward, isAuto: true);
        OptionAutomate page = new Node("page").Add<OptionAutomate>();
        page.m_btnAutomate = Below<Button>(page);
        page.m_automateObject = Below<Widget>(page).Node;
        page.m_objNote = Below<Label>(page).Node;
        for (int i = 0; i < 6; i++) page.m_selectAuto.Add(Below<Toggle>(page));
        Step();
        Assert.Equal((offered, true), (page.m_btnAutomate.Node.Active, page.m_objNote.Active));
        if (!offered) return;
        // Four clicks must not be enough; the fifth opens the switches and hides the note.
        for (int i = 0; i < 4; i++) page.OnClickAutomate();
        Assert.False(page.m_automateObject.Active);
        page.OnClickAutomate();
        Assert.Equal((true, false), (page.m_automateObject.Active, page.m_objNote.Active));
        Assert.Equal([false, false, true, false, false, false], page.m_selectAuto.Select(toggle => toggle.Value));
        // Changing a toggle writes straight through to `AutoMachine`: index 0 is `Quest`, index 2
        // is `Reward`.
        page.m_selectAuto[0].Value = true;
        page.m_selectAuto[2].Value = false;
        Assert.True(UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest));
        Assert.False(UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Reward));
    }

    static T Below<T>(OptionAutomate page)
        where T : Component, new()
    {
        Node node = new("part");
        node.SetParent(page.Node);
        return node.Add<T>();
    }
}
