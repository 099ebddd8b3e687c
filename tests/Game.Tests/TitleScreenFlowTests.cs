using Ardo.Account;
using Ardo.Net;
using Ardo.Tests;
using Ardo.Ui;

namespace Ardo;

/// <summary>The title screen lists the account's characters and can start with one of them directly. Slots for more characters are sold in the shop.</summary>
public sealed class TitleScreenFlowTests : WarriorPlayer
{
    const int PLACE = 60001, NO_PASSWORD = 20029;

    [Fact]
    public void From_the_title_straight_into_the_world()
    {
        WalkToTheLobby();
        Assert.Equal(3, Slots.Count(slot => slot.m_objLock.ActiveInTree));
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnFindChar.Node.ActiveInTree: true });
        Press("all characters", () => Title.m_BtnFindChar);
        LoginSelectCharItem? Row() => Shown<LoginWithCharacterUI>(eUI_TYPE.LoginWithChar)?.m_reuseGridChar.Rows.OfType<LoginSelectCharItem>().FirstOrDefault();
        Await("Brenna's line", () => Row()?.m_lbCharName.Text == "Brenna");
        Look("finder");
        Press("Brenna", Row);
        Await("the town", IsPlaying);
    }

    /// <summary>If the connection is lost while the list is open, the client has to log in again.</summary>
    [Fact]
    public void Whoever_loses_the_line_over_the_list_of_characters_starts_again()
    {
        WalkToTheLobby();
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnFindChar.Node.ActiveInTree: true });
        Press("all characters", () => Title.m_BtnFindChar);
        Await("Brenna's line", () => Ui.IsOpenUI(eUI_TYPE.LoginWithChar) && Says("Brenna"));
        NetworkManager.Instance.Disconnect(needReConnect: false);
        Press("Escape");
        Await("the list has gone", () => !Ui.IsOpenUI(eUI_TYPE.LoginWithChar));
        Press("the login", () => Title.m_BtnLogin);
        Await("the lobby", () => SceneNow == eSCENE_TYPE.Lobby);
    }

    /// <summary>
    /// After a wrong password the password field is selected, so that the player can type another password at once, even if the list of characters had been
    /// open before.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_wrong_password_the_next_one_is_right(bool breaks)
    {
        WalkToTheLobby();
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnFindChar.Node.ActiveInTree: true });
        Press("all characters", () => Title.m_BtnFindChar);
        Await("Brenna's line", () => Ui.IsOpenUI(eUI_TYPE.LoginWithChar) && Says("Brenna"));
        if (breaks) NetworkManager.Instance.ForceReConnect();
        Leave(eUI_TYPE.LoginWithChar);
        Write("the password's field", () => Title.m_InputPassword, "sceret");
        // On a slow computer the search for the server takes a while.
        LaunchSettings.FindRealm = static () => Thread.Sleep(500);
        foreach (Func<Component> way in (Func<Component>[])[() => Title.m_BtnLogin, () => Title.m_BtnFindChar])
        {
            Press("the way in", way);
            AwaitText("password");
            Confirm();
            Await("the title alone", () => !Ui.IsOpenUI(eUI_TYPE.MsgBox) && !Ui.IsOpenUI(eUI_TYPE.LoginWithChar));
            Type("sekret");
            Assert.Equal("sekret", Title.m_InputPassword.Value);
        }
        for (int i = 0; i < 600; i++) Step();
        Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox), string.Join(" | ", Texts));
        Title.m_InputPassword.SelectAll();
        // The title may learn about its account at any time. What she has selected must stay selected.
        MessageSender.Instance.LoginRefreshConfig();
        Step();
        Type("secret");
        Press("the login", () => Title.m_BtnLogin);
        Await("the lobby", () => SceneNow == eSCENE_TYPE.Lobby);
        // Another player uses this computer now. The password must not stay when the account's name is changed.
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title again", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        Await("her password", () => Title.m_InputPassword.Value == "secret");
        Write("the name's field", () => Title.m_InputID, "bert");
        Assert.Equal("", Title.m_InputPassword.Value);
    }

    /// <summary>A refused login closes the list of characters. The next login follows at once and shows no message about the connection.</summary>
    [Fact]
    public void A_login_that_is_refused_over_the_list_of_characters_does_not_disturb_the_next_one()
    {
        WalkToTheLobby();
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnFindChar.Node.ActiveInTree: true });
        Write("the password's field", () => Title.m_InputPassword, "sceret");
        Press("all characters", () => Title.m_BtnFindChar);
        AwaitText("password");
        Confirm();
        Await("the title alone", () => !Ui.IsOpenUI(eUI_TYPE.MsgBox) && !Ui.IsOpenUI(eUI_TYPE.LoginWithChar));
        Type("secret");
        Press("the login", () => Title.m_BtnLogin);
        Await("the lobby", () =>
        {
            Assert.False(Ui.IsOpenUI(eUI_TYPE.MsgBox) || Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError), string.Join(" | ", Texts));
            return SceneNow == eSCENE_TYPE.Lobby;
        });
    }

    /// <summary>
    /// Two clients on one computer offer the same account. The second one must not log the first one out, unless the player types the account's name. It offers
    /// the other account of this computer instead.
    /// </summary>
    [Fact]
    public void An_account_that_another_window_plays_by_now_is_entered_only_by_who_writes_its_name()
    {
        WalkToTheLobby();
        NetworkManager.Instance!.cq_auth_logout(eSceneTrasition.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        Await("her name and password", () => (Title.m_InputID.Value, Title.m_InputPassword.Value) == ("anna", "secret"));
        _ = new Data.LoginUserData { GuestID = "bert", GuestPassword = "word" };
        Data.Account friend = new();
        friend.LastConnection.strId = "anna";
        friend.bLogin = true;
        Press("the login", () => Title.m_BtnLogin);
        AwaitText("“anna” plays in another window by now.");
        Assert.Equal(("bert", "word"), (Title.m_InputID.Value, Title.m_InputPassword.Value));
        Confirm();
        Assert.Equal(0, Realm.Game!.Logins.Online);
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        friend.bLogin = false;
    }

    /// <summary>The local server has crashed while the title was open. Each search starts it again, at another address, and takes its time.</summary>
    [Fact]
    public void The_title_searches_for_a_realm_that_has_died_and_shows_that_it_does()
    {
        GoToTitle();
        Await("the realms", () => Data.DataManager.Instance.Access<Data.Account>().Acceess.server_list.Count > 0);
        string address = LaunchSettings.Server;
        int searches = 0;
        using SemaphoreSlim answers = new(1);
        LaunchSettings.FindRealm = () =>
        {
            searches++;
            answers.Wait();
            LaunchSettings.Server = address;
        };
        LaunchSettings.Server = "http://127.0.0.1:1/";
        try
        {
            Write("the name's field", () => Title.m_InputID, "anna");
            Write("the password's field", () => Title.m_InputPassword, "secret");
            Press("the login", () => Title.m_BtnLogin);
            Press("the realm", () => Shown<LoginServerSelectUI>(eUI_TYPE.ServerSelect)?.m_btnConnect);
            Await("a sign of the search", () => searches == 2 && Ui.IsWaiting());
            answers.Release();
            Await("the lobby", () => SceneNow == eSCENE_TYPE.Lobby);
        }
        finally
        {
            LaunchSettings.FindRealm = null;
        }
    }

    /// <summary>The window with the servers logs in, too, so it also needs a name and a password.</summary>
    [Fact]
    public void Whoever_finds_the_chosen_realm_full_waits_for_a_place()
    {
        static LoginServerSelectUI? Realms() => Shown<LoginServerSelectUI>(eUI_TYPE.ServerSelect);
        StartRealm(settings => settings with { MaxPlayers = 1, MaxWaiting = 5 });
        using (TestClient other = new(Realm))
        {
            other.Login("kuno");
            GoToTitle();
            Write("the name's field", () => Title.m_InputID, "anna");
            Press("the realms", () => Title.m_BtnChangeServer);
            Press("the realm", () => Realms()?.m_btnConnect);
            AwaitText(Data.LocalizeText.Translation(NO_PASSWORD));
            Confirm();
            Write("the password's field", () => Title.m_InputPassword, "secret");
            Press("the realms", () => Title.m_BtnChangeServer);
            Press("the realm of last time", () => Realms()?.m_btnLastServer);
            Press("no more patience", () => Shown<LoginWaitingUI>(eUI_TYPE.LoginWaiting)?.m_btnCancel);
            Await("the queue is left", () => !Ui.IsOpenUI(eUI_TYPE.LoginWaiting) && Realm.Game!.Logins.Online == 1);
            Press("the login", () => Title.m_BtnLogin);
            Await("the queue", () => Ui.IsOpenUI(eUI_TYPE.LoginWaiting));
        }
        Await("the lobby", () => SceneNow == eSCENE_TYPE.Lobby);
    }

    [Fact]
    public void A_place_for_another_character_is_bought_in_the_shop()
    {
        Realm.Accounts.Character brenna = Begin();
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_meta.money_type_e.diamond, 60));
        NetworkManager.Instance!.cq_buy_product(PLACE, 1, 60, 0);
        Await("it is paid", () => GameDataFunc.GetMoneyValue(money_meta.money_type_e.diamond) == 0);
        NetworkManager.Instance!.cq_zone_to_lobby();
        Await("the lobby", () => SceneNow == eSCENE_TYPE.Lobby && Ui.IsOpenUI(eUI_TYPE.Lobby) && Selection.Node.ActiveInTree);
        Assert.Equal(2, Slots.Count(slot => slot.m_objLock.ActiveInTree));
    }
}
