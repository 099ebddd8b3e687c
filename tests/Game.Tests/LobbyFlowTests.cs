/*
 * Takes the client through the title and the lobby with the buttons that a player would press, and
 * checks what it shows when the realm accepts, refuses, disappears or gives the account to another
 * login. Settings that matter for a case are made before the title is opened or the client is
 * restarted. DeleteAndKeep serves two purposes: it tests the deletion and its withdrawal, and
 * after a reconnect it shows that the new connection carries requests.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Tests;
using Ardo.Ui;
using result_code;

namespace Ardo;

/// <summary>Login and lobby: creating, deleting and restoring characters, and errors of the connection.</summary>
public sealed class LobbyFlowTests : GamePlayer
{
    [Fact]
    public void Characters_are_made_let_go_kept_and_found_again()
    {
        WalkToTheLobby();

        Press("a free place", () => Slots.Find(slot => slot.m_btnCreate.Node.ActiveInTree)?.m_btnCreate);
        // The account already has a Brenna, so the realm refuses the name. The creation screen
        // stays open, and the test goes on there with the hair and a new name.
        Create(1, 1, "Brenna");
        AwaitText(LocalizeText.Translation((int)ResultCode_e.FRONT_DUP_NAME));
        Confirm();
        int hair = Creation.m_Hair.Index;
        Press("the arrow beside the hair", () => Creation.m_objCustomize.GetAll<Button>(below: true).Find(button => button.Node.Name == "after"));
        Assert.Equal(Creation.m_Hair.ToColorIndex(hair + 1), Creation.m_Hair.Index);
        Press("another hairstyle", () => Creation.m_tgHairTypes.GetToggle(1));
        // After the clicks on the hair the name field must have the focus, so that the player can
        // type another name at once.
        Assert.True(Creation.m_inputName.Selected);
        Write("the character's name", () => Creation.m_inputName, "Odo");
        Press("the making", () => Creation.m_btnCreate);
        Await("both characters", () => Selection.Node.ActiveInTree && Says("Odo") && Says("Brenna"));

        DeleteAndKeep("Brenna");

        Press("the way back", () => Shown<Lobby.LobbyUI>(eUI_TYPE.Lobby)?.m_btnReturn);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        // The second login loads the characters from the realm again, which shows that Odo was
        // stored and that Brenna's deletion was really withdrawn.
        LogIn("anna", "secret");
        Await("both characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Odo") && Says("Brenna"));
    }

    [Fact]
    public void A_developer_is_in_the_world_without_input_but_only_once()
    {
        WalkToTheLobby();
        Press("a free place", () => Slots.Find(slot => slot.m_btnCreate.Node.ActiveInTree)?.m_btnCreate);
        Create(1, 1, "Odo");
        Await("both characters", () => Selection.Node.ActiveInTree && Says("Odo") && Says("Brenna"));

        // The testers' button shows a winning team in front of the lobby.
        Button Tester() => Ui.Node.GetAll<UIHideTestButton>(below: true, inactive: true).Single().Node.Get<Button>()!;
        // Tester searches inactive nodes as well, so it finds the button even before the switch
        // below makes it visible.
        Assert.False(Tester().Node.ActiveInTree);
        UIHide.UseTestButton.Value = true;
        Press("the testers' button", Tester);
        Await("the winners", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerTeam));
        // Nothing is pressed to close the winners, so the window has to go by itself and leave the
        // lobby usable.
        Await("the lobby again", () => !Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerTeam) && Says("Brenna"));

        (LaunchSettings.ForDevelopers, LaunchSettings.AutoLogin) = (true, ("anna", "secret", "Brenna"));
        // The launch settings are static and would outlive this test. Without the reset in the
        // finally block, a later test would also start with an automatic login.
        try
        {
            CloseAndStart();
            Await("the town", IsPlaying);
            Assert.Equal("Brenna", DataManager.Instance.Player!.UnitName);
            NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
            Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
            // Gives the automatic login 200 frames in which it could wrongly start again. After a
            // logout the player has to stay at the title, although the launch settings still hold
            // the account.
            for (int i = 0; i < 200; i++) Step();
            Assert.Equal(eSCENE_TYPE.Login, SceneNow);
        }
        finally
        {
            (LaunchSettings.ForDevelopers, LaunchSettings.AutoLogin) = (false, ("", "", ""));
        }
    }

    [Fact]
    public void The_title_speaks_the_language_that_was_chosen()
    {
        // The language has to be stored before the title opens, since the test then changes
        // nothing more and expects the Korean text right away.
        Preferences.Set("ZanLanguage", (int)SystemLanguage.Korean);
        GoToTitle();
        AwaitText("게임 시작");
    }

    [Theory]
    [InlineData("password", "Account or password is wrong.")]
    [InlineData("maintenance", "The realm is being looked after.")]
    [InlineData("full", "even the queue is full.")]
    [InlineData("gone", "The server can’t be reached.")]
    public void Each_refusal_at_the_title_has_its_own_words(string why, string words)
    {
        // For "full" there is neither a place in the realm nor one in the queue, because with a
        // queue the player would wait instead of being refused. The other cases leave one place.
        StartRealm(settings => settings with { Maintenance = why == "maintenance", MaxPlayers = why == "full" ? 0 : 1, MaxWaiting = 0 });
        // The password can only be wrong for an account that exists, so another client logs in as
        // anna first. It is disposed before the title opens and doesn't hold the only place.
        if (why == "password")
            using (TestClient owner = new(Realm)) owner.Login("anna");
        GoToTitle();
        // Only the game server ends. The servers for the server list and the patch still answer.
        if (why == "gone") Realm.Game!.Dispose();
        LogIn("anna", "wrong");
        AwaitText(words);
        Confirm();
        // After the message is confirmed, the login must be usable again and give the same answer,
        // not hang after the first refusal.
        Press("the login, again", () => Title.m_BtnLogin);
        AwaitText(words);
    }

    [Fact]
    public void A_realm_that_died_is_found_again_or_given_up()
    {
        StartRealm(apart: true);
        WalkToTheLobby();
        KillRealm();
        Await("the game says that the connection broke", () => Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError) && Says(LocalizeText.Translation(20034)));
        StartRealm(settings => settings with { GamePort = 0, WebPort = 0 }, apart: true);
        // Being connected isn't enough: the attempts must be over and the message must have closed
        // before the lobby can be used again.
        Await("the game is back", () => NetworkManager.Instance is { IsConnected: true, p_ReConnect: 0 } && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError));
        DeleteAndKeep("Brenna");

        // This time no realm is started again, so the client has to give up and, after the
        // confirmation, return to the title.
        KillRealm();
        AwaitText(LocalizeText.Translation(20036));
        Confirm();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
    }

    [Fact]
    public void A_second_login_sends_the_first_player_to_the_title()
    {
        WalkToTheLobby();
        using TestClient other = new(Realm);
        other.Login("anna");
        AwaitText(LocalizeText.Translation(20026));
        Confirm();
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
    }

    /// <summary>
    /// Needs the character selection with the given character in it, and leaves that character as
    /// it was, so other steps can go on using it.
    /// </summary>
    void DeleteAndKeep(string name)
    {
        Press("the character", () => Slots.Find(slot => slot.m_lbName.Text == name)?.m_btnSelect);
        Press("the farewell", () => Selection.m_BtnDelete);
        // The word is looked up in the game's own texts, so it matches what the window asks for in
        // the current language.
        Write("the word of farewell", () => Shown<MsgBoxUI_Lobby>(eUI_TYPE.MsgBoxLobby)!.m_input, LocalizeText.Translation(MsgBoxUI_Lobby.DELETE_LOCAL_KEY));
        Press("its button", () => Shown<MsgBoxUI_Lobby>(eUI_TYPE.MsgBoxLobby)?.m_btnInputOK);
        // A character marked for deletion can't be started and offers the withdrawal instead. The
        // last wait of this method checks that both have been reversed.
        Await("the last hours", () => Selection.m_BtnDeleteCancel.Node.ActiveInTree && !Selection.m_BtnStart.isEnabled);
        Press("the change of mind", () => Selection.m_BtnDeleteCancel);
        Press("its button", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the character stays", () => Selection.m_BtnDelete.Node.ActiveInTree && Selection.m_BtnStart.isEnabled);
    }
}
