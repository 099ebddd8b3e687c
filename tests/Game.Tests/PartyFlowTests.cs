/*
 * Plays the party windows of a running client against a realm that the test can reach directly.
 * The player acts through Press and Await, a second player sends messages through a TestClient,
 * and work on the server goes through Realm.Game.Do. Waits often compare two views: Board and Slot
 * show what the client displays, while Ask reads what the server holds. The steps of a test build
 * on each other, because each one starts from the windows and the party that the steps before it
 * have left.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_party;

namespace Ardo;

/// <summary>A player founds a party, which a bot and another player join and leave.</summary>
public sealed class PartyFlowTests : WarriorPlayer
{
    const int MOSSLING = 30101;

    /// <summary>
    /// Looked up anew at each access, so that no step holds on to an old window. It needs the game
    /// board to be shown; otherwise the null-forgiving operators let a NullReferenceException
    /// through.
    /// </summary>
    static GameBoardParty Board => Shown<GameBoardUI>(eUI_TYPE.GameBoard)!.m_boardParty.Get<GameBoardParty>()!;

    static PartyInviteUI Invitation => Shown<PartyInviteUI>(eUI_TYPE.PartyInvite)!;

    /// <summary>
    /// Items that aren't active in the tree are passed over, so a row that is kept but hidden
    /// doesn't count as a member. Null therefore means that nobody of this name is displayed, and
    /// the tests use it to see that somebody has gone.
    /// </summary>
    static GameBoardPartyItem? Slot(string name) => Board.m_arrPartyItem.Find(item => item.m_objInfo.ActiveInTree && item.m_lbName.Text == name);

    [Fact]
    public void A_party_is_founded_and_two_come_along()
    {
        Character brenna = Begin();
        Press("the party", () => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.m_tabParty.btnTab);
        Look("alone");
        Press("found one", () => Button("found"));
        Press("somebody new", () => Button("invite"));
        Await("people", () => Invitation.m_currentLayer.m_Grid.Data.Count > 0);
        Look("people");
        Person neighbour = Invitation.m_currentLayer.m_Grid.Data[0];
        // The row is found by DbId and not by its place, so that a list in another order can't
        // lead to somebody else being asked.
        Press("ask", () => Invitation.m_currentLayer.m_Grid.Rows.Cast<PersonRow>().First(row => row.Data.DbId == neighbour.DbId).m_btnDeed[0]);
        Press("Escape");
        Await("he comes", () => Slot(neighbour.Name) is not null);
        // The slot shows just the party data. This waits until the neighbour also exists as a unit
        // in the client's world.
        Await("and is to be seen", () => UnitManager.Instance?.GetUnit(Slot(neighbour.Name)?.NetworkId ?? 0) is not null);
        Look("with a neighbour");

        // The bot helps in the fight.
        Realm.Game!.Do(() =>
        {
            Avatar own = Realm.Game.PlayerOf(brenna)!.Avatar!;
            // One creature appears four units beside the player along X. It is provoked at once,
            // so the fight starts without a step of the player.
            Creature foe = own.Zone.SpawnNear(MOSSLING, own.Position with { X = own.Position.X + 4 }, 1);
            own.Zone.MonsterAI.Provoke(foe, own, Realm.Game.Now);
        });
        // Looks at the whole zone, so another living creature with this id would keep the wait
        // going, too. A dead one may still be in the list.
        Await("the foe is gone",
            () => Ask(() => !Realm.Game.PlayerOf(brenna)!.Avatar!.Zone.Creatures.Any(creature => creature.Row.Meta_id == MOSSLING && !creature.IsDead)));
        Assert.NotEqual(0, (int)DataManager.Instance.Access<Data.Party>().GetPartyMember(Slot(neighbour.Name)!.CharacterDbId)!.Role);

        // Another player joins and then loses the connection.
        using (TestClient bert = new(Realm))
        {
            bert.Login("Bert");
            long id = Make(bert, "Bert");
            bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
            bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
            // Joins on the server without an invitation. Null is the result that is expected when
            // nothing stands against it.
            Realm.Game.Do(() => Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Of(brenna), Realm.Game.Accounts.FindCharacter(id)!)));
            Await("Bert", () => Slot("Bert") is { m_progressHp.Node.ActiveInTree: true });
            Look("three");
        }
        // The end of the using block has closed Bert's connection. His slot has to stay, now with
        // the offline label, because a lost connection doesn't take him out of the party.
        AwaitText("Bert is away");
        Await("he is away", () => Slot("Bert") is { m_lbOffline.Node.ActiveInTree: true });

        Press("the neighbour", () => Slot(neighbour.Name)?.m_btnSelect);
        Press("Escape");
        Await("nothing with him, and no word of the end", () => !Board.m_objMenu.Active && !Ui.IsOpenUI(eUI_TYPE.MsgBox_Patch));
        // Escape has closed the menu of the slot, so it must be opened again before the button for
        // sending him away can be reached.
        Press("the neighbour", () => Slot(neighbour.Name)?.m_btnSelect);
        Press("send him away", () => Board.m_btnKickMember);
        AnswerYes();
        Await("he has gone", () => Slot(neighbour.Name) is null);
        Press("leave", () => Board.m_btnLeave);
        Await("alone again", () => !DataManager.Instance.Access<Data.Party>().IsParty);
        Look("left");
    }

    /// <summary>Joins the party of another player from the list of open parties, gets and gives the lead, and ends the party.</summary>
    /// <summary>While the story waits for a level, the quest list shows the daily quests that are left. The last one needs a party.</summary>
    [Fact]
    public void Whoever_joins_a_party_is_offered_the_errand_for_parties()
    {
        const int MEADOW = 21102001, APPLES = 1202, FORD = 1205;
        Character brenna = Begin(character =>
        {
            // Two of the three daily quests are entered as done at the present time, which leaves
            // 3 - 2 = 1, the "1 of 3 left" awaited below.
            foreach (int errand in new[] { APPLES, FORD }) character.Get<QuestLog>().Done[errand] = new(1, DateTime.UtcNow);
            character.MoveTo(MEADOW, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_meta.zone_data>(MEADOW)!.StartPosition));
        });
        // Without a party the errand must not be offered yet. Otherwise the wait at the end would
        // prove nothing about joining.
        Assert.False(Says("1 of 3 left"));
        using TestClient bert = Visit("Bert", out Character host);
        bert.Tell(new cq_party_create());
        Realm.Game!.Do(() => Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Of(host), brenna)));
        Await("the errand", () => Says("1 of 3 left"), atMost: 5);
    }

    [Fact]
    public void A_party_is_joined_led_and_ended()
    {
        Character brenna = Begin();
        using TestClient bert = Visit("Bert", out Character other);
        bert.Ask<sa_party_command_result>(new cq_party_create());
        Press("the party", () => Shown<GameBoardUI>(eUI_TYPE.GameBoard)?.m_tabParty.btnTab);
        Press("look for one", () => Button("look"));

        // The box with the bonuses is above the list of parties, and the back key closes only the box.
        Node? Bonuses() => Shown<PartySearchUI>(eUI_TYPE.PartySearch)?.m_objEffect;
        Press("what it is good for", () => In(eUI_TYPE.PartySearch, "more"));
        AwaitText("4 of us");
        Look("bonuses");
        Press("good", () => Bonuses()?.GetAll<Button>(below: true).Find(button => button.Node.Name == "close"));
        // The pattern doesn't match null, so this also shows that the search window is still open
        // behind the closed box.
        Await("the list again", () => Bonuses() is { Active: false });
        Press("what it is good for", () => In(eUI_TYPE.PartySearch, "more"));
        Await("the bonuses", () => Bonuses() is { Active: true });
        Press("Escape");
        Await("the list again", () => Bonuses() is { Active: false });

        Press("go along with Bert", () => Shown<PartySearchUI>(eUI_TYPE.PartySearch)?.m_Grid.Rows.OfType<PartySearchUI_Item>()
            .FirstOrDefault(row => row.m_Members.Exists(member => member.m_lbName.Text == "Bert"))?.Node.GetBelow<Button>());
        // Checks both sides: the client shows Bert's slot, and the server has put the player into
        // the party that Bert leads.
        Await("they go together", () => Slot("Bert") is not null && Ask(() => Leader() == other));
        Press("Bert", () => Slot("Bert")?.m_btnSelect);
        Press("be friends", () => Board.m_btnApplyFriend);
        AwaitText("You have asked Bert.");

        bert.Ask<sa_party_command_result>(new cq_party_change_member_grade { Pc_db_id = brenna.Id });
        AwaitText("You lead the party now.");
        Press("Bert", () => Slot("Bert")?.m_btnSelect);
        Press("give him the lead", () => Board.m_btnDelegate);
        // The server's answer alone isn't enough. Until the client has removed "invite", the press
        // further below could hit the button left from the time before the change.
        Await("he leads", () => Ask(() => Leader() == other) && Button("invite") is null);
        // Bert hands the lead over a second time, because the way to the button that ends the
        // party leads through "invite", which is missing while he leads.
        bert.Ask<sa_party_command_result>(new cq_party_change_member_grade { Pc_db_id = brenna.Id });
        Press("somebody new", () => Button("invite"));
        Press("part ways", () => Invitation.m_partyLayer.m_btnDisband);
        // The party must have ended for both: the client knows of none, and the server finds none
        // for either player.
        Await("both are alone",
            () => !DataManager.Instance.Access<Data.Party>().IsParty && Ask(() => Leader() is null && Realm.Game!.Get<Parties>().Of(other) is null));

        // Null when the player is in no party, which the last wait relies on.
        Character? Leader() => Realm.Game!.Get<Parties>().Of(brenna)?.Leader;
        static Button? In(eUI_TYPE window, string name) => (Ui.GetOpenWindow(window) as Component)?.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.Name == name && button.Node.ActiveInTree);
    }

    static Button? Button(string name) => Board.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);

    /// <summary>
    /// Reads the server's state through Read instead of touching it straight from the test. The Ask
    /// of a TestClient is something else: it sends a message and returns the answer.
    /// </summary>
    bool Ask(Func<bool> question) => Realm.Game!.Read(question);
}
