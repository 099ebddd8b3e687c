/*
 * Tests the menu that opens on another player, and the change of the character's own name. Begin
 * brings the character into the world, and Visit adds further players as test clients. The tests
 * act through the client's windows and then check what the server stored or what the other client
 * received. In the first test, Choose reopens Bert's menu for each further request, in an order
 * that matters: a party has to be founded before anyone can be asked into it.
 */
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_party;
using money_meta;
using FriendList = Ardo.Realm.Social.FriendList;

namespace Ardo;

/// <summary>What a player can do with others whom he clicks in the world, and with his own name.</summary>
public sealed class PlayerMenuFlowTests : WarriorPlayer
{
    /// <summary>
    /// Is null while the menu is closed, so lambdas use it with a question mark and yield no button
    /// until it opens.
    /// </summary>
    static UserChoiceMenuUI? Menu => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu);

    [Fact]
    public void A_player_in_a_crowd_is_clicked_and_asked()
    {
        Character brenna = Begin(character =>
        {
            character.Level = 18;
            // Makes her the master of a new guild, whose name the invitation must carry later.
            Realm.Game!.Get<GuildMembers>().Enter(Realm.Game.Get<GuildRegistry>().Add("Latelamps"), character, GuildMemberGrade_e.Master);
        });
        using TestClient bert = Visit("Bert", out Character other), cara = Visit("Cara", out Character third);
        Realm.Game!.Do(() =>
        {
            Avatar own = Realm.Game.PlayerOf(brenna)!.Avatar!;
            // Both visitors are put on the same point, 1.5 to the side of her, so that one tap
            // meets both and the game has to ask which is meant.
            foreach (Character one in (Character[])[other, third]) Realm.Game.PlayerOf(one)!.Avatar!.Warp(own.Position with { X = own.Position.X - 1.5f });
        });

        Choose();
        Look("menu");
        Press("be friends", () => Menu?.m_btnAddFriend);
        AwaitText("You have asked Bert.");
        Assert.Contains(other.Id, brenna.Get<FriendList>().Waiting);
        Choose();
        // The request is still waiting, so the button now gives a reason for being disabled. The
        // same menu then serves for the guild.
        Await("he is asked already", () => Menu?.m_btnAddFriend.DisabledReason is { Length: > 0 });
        Press("come to the guild", () => Menu?.m_btnGuild);
        Assert.Equal("Latelamps", bert.Expect<sq_guild_join_invite>().Guild_name);
        Press("the party", () => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.m_tabParty.btnTab);
        Press("found one", () => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "found"));
        Await("a party", () => DataManager.Instance.Access<Party>().IsParty);
        Choose();
        Press("come along", () => Menu?.m_btnParty);
        Assert.Equal("Brenna", bert.Expect<sn_party_invited>().Master_name);
        Choose();
        Press("who he is", () => Menu?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "more"));
        Await("Bert", () => Ui.IsOpenUI(eUI_TYPE.ShowInforMation) && Says("Bert"));
    }

    /// <summary>Clicks on the two players who stand at the same place, and chooses one of them.</summary>
    void Choose()
    {
        // Waits until both are less than 20 apart on the screen; otherwise the tap could meet only
        // one, and the choice would not appear.
        Await("the two", () => Place("Bert") is { } place && Place("Cara") is { } near && Vector2.Distance(place, near) < 20);
        for (int i = 0; i < 30; i++) Step();
        Tap(Place("Bert")!.Value);
        Press("Bert", () => Shown<UserChoiceMultiUI>(eUI_TYPE.UserChoiceMulti)?.m_arrChoiceItem.Find(item => item.m_lbName.Text == "Bert")?.m_btnUser);
        Await("his menu", () => Menu is { m_objMenu.ActiveInTree: true, m_lbName.Text: "Bert" });
    }

    /// <summary>
    /// Returns the screen position of a point 1 above the unit's own position, or null as long as
    /// no unit has this name.
    /// </summary>
    static Vector2? Place(string name)
    {
        if (UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == name) is not { } unit) return null;
        Vector3 place = CameraHandler.Instance!.MainCamera!.ToScreen(unit.Node.Position + Vector3.UnitY);
        return new(place.X, place.Y);
    }

    [Fact]
    public void A_new_name_is_checked_and_paid_for()
    {
        const int PRICE = 300;
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out _);
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(brenna, money_type_e.diamond, PRICE));
        // Read after the gift and before the purchase, so the check below holds whatever she owned
        // at first.
        long diamonds = Diamonds();
        PressMenu("the character", DisplayUIType_e.InfoMation);
        Press("another name", () => (Ui.GetOpenWindow(eUI_TYPE.ShowMyInforMation) as Component)?.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.Name == "name" && button.Node.ActiveInTree));
        ChangeNamePopupUI? Box() => Shown<ChangeNamePopupUI>(eUI_TYPE.NameChangePopup);
        // Bert is in the game under this name, so the check has to refuse it.
        Write("the name", () => Box()!.m_input, "Bert");
        Press("is it free", () => Box()?.m_btnCheck);
        AwaitText("This name is taken.");
        Leave(eUI_TYPE.MsgBox);
        Write("the name", () => Box()!.m_input, "Hilda");
        Press("is it free", () => Box()?.m_btnCheck);
        // Compares with an empty text on purpose: a closed box yields null, which does not count
        // as permission.
        Await("it is", () => Box()?.m_btnChange.DisabledReason == "");
        Press("take it", () => Box()?.m_btnChange);
        Await("her new name", () => Box() is null && DataManager.Instance.Player!.UnitName == "Hilda" && Says("Hilda"));
        // Both values come from the server: the new name is stored, and exactly 300 diamonds are
        // gone.
        Assert.Equal(("Hilda", diamonds - PRICE), (brenna.Name, Diamonds()));

        long Diamonds() => Realm.Game.Read(() => Wallet.AmountOf(brenna, money_type_e.diamond));
    }
}
