/*
 * Plays a first start from the download window through the mini game to the lobby, and checks that
 * the score becomes the new character's gold. The test holds the start back with an unfinished
 * LaunchSettings.Found and completes it only after enough ducks are caught. The first connection
 * is made to fail, so the way through another try is covered too.
 */
using Ardo.Assets;
using Ardo.Ui;

namespace Ardo;

/// <summary>On the first start the game's content is generated. Meanwhile the player can play a mini game for the first gold.</summary>
public sealed class FirstStartFlowTests : GamePlayer
{
    /// <summary>
    /// Sprite of the holes that must not be tapped.
    /// </summary>
    const string BOMB = "minigame_bomb";

    static PatchMinigameUI? Pond => Shown<PatchMinigameUI>(eUI_TYPE.PatchMinigame);

    [Fact]
    public void Whoever_catches_ducks_during_the_first_start_begins_with_gold()
    {
        StartRealm();
        TaskCompletionSource<bool> found = new();
        // Has to be set before Main starts, or the start would not wait for the mini game.
        LaunchSettings.Found = found.Task;
        try
        {
            new Node(nameof(Main)).Add<Main>().Node.Keep();
            Press("the duck", () => Shown<PatchDownloadUI>(eUI_TYPE.PatchDownload)?.m_BtnMinigame);
            Press("the start", () => Pond?.m_btnStart);
            // The condition also plays: each check taps at most one duck and then reads the score.
            Await("three ducks", () =>
            {
                if (Pond!.m_holes.Find(hole => hole.CanBeHit && hole.m_sprFace.SpriteName != BOMB) is { } duck)
                    Tap(duck.Node.GetBelow<Button>()!.Node.Get<UiRect>()!);
                return Score >= 30;
            });
            // The score may exceed 30, so the exact value is kept for the comparison with the
            // gold.
            int score = Score;
            // The realm has crashed at this moment. Another try starts it again.
            string address = LaunchSettings.Server;
            (LaunchSettings.Server, LaunchSettings.FindRealm) = ("http://127.0.0.1:1/", () => LaunchSettings.Server = address);
            found.SetResult(true);
            Press("another try", () => Shown<PatchMsgBoxUI>(eUI_TYPE.MsgBox_Patch)?.m_OKButton);
            Press("on with it", () => Shown<PatchMinigameMsgPopup>(eUI_TYPE.PatchMinigameMsgBox)?.m_lblOkBtn.Node.Parent?.Get<Button>());
            Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
            LogIn("anna", "secret");
            Await("the classes", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Creation.m_objSelect.ActiveInTree);
            Create(0, 0, "Brenna");
            Await("Brenna", () => Selection.Node.ActiveInTree && Says("Brenna"));
            Realm.Game!.Do(() => Assert.Equal(score, Realm.Game.Accounts.FindCharacter("Brenna")!.Gold));
        }
        finally
        {
            // The setting is static and outlives the test; an unfinished task would hold up later
            // starts.
            LaunchSettings.Found = Task.FromResult(true);
        }
    }

    static int Score => Preferences.GetInt("PM_SCORE");
}
