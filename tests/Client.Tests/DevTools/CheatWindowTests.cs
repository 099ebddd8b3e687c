using Ardo.Ui;

namespace Ardo.DevTools;

public sealed class CheatWindowTests : GameHost
{
    [Fact]
    public void AButtonHidesTheOverlayAndShowsItAgain()
    {
        // The developers' windows are only registered if the game mode is known before the windows are.
        new Node("main").Add<Main>().DEV.GameMode = Developer.GAME_MODE.NORMAL;
        UIManager.Instance!.Node.Destroy();
        Step();
        UIManager ui = EngineFunc.InstantResourceObj<Node>(ConfigData.UI_MANAGER)!.Get<UIManager>()!;
        ui.Open(eUI_TYPE.Dev);
        Cheat button = Cheats.Main.Single(cheat => cheat.Label() == "ShowCheat");
        foreach (bool shown in (bool[])[false, true])
        {
            button.Run!([]);
            Assert.Equal(shown, ui.Get<DevUI>(eUI_TYPE.Dev)!.Node.Active);
        }
    }
}
