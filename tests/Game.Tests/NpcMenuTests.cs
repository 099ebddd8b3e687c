/*
 * Talks to NPCs through the client's own windows while a game server runs in the same test. The
 * first test prepares a character on the server, then asks three NPCs one after another for a
 * function and waits for the window that belongs to it. The second starts a talk with the attack
 * input, closes it and checks that it stays closed. Both have to pass the lobby before `Start`
 * enters the world, and both change server state only inside `game.Do`.
 */
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

/// <summary>An NPC with several functions offers all of them in the dialogue.</summary>
public sealed class NpcMenuTests : GamePlayer
{
    const int MIRA = 20101, WENNA = 20104, ANSEL = 20103, LISBET = 20106;
    /// <summary>
    /// These are compared with the text of the answer rows by `==`, so they need the same curly
    /// apostrophe as the dialogue.
    /// </summary>
    const string MAKE = "Let’s make something.", WARES = "What do you have?";

    [Fact]
    public void Whoever_is_several_things_offers_them_all()
    {
        // At this time an event gives two of the NPCs an additional function.
        RealmClock.Is(new(2026, 12, 28, 12, 0, 0, DateTimeKind.Utc));
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        // The character is raised before she enters the world. Of the quests 1000 to 1019, those
        // that have a row in the data are marked as done.
        game.Do(() =>
        {
            brenna.Level = 20;
            foreach (int quest in game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and < 1020)) brenna.DoneQuests.Add(quest);
        });
        Start();

        TalkTo(WENNA, WARES);
        Await("two counters", () => Says("Two counters") && Says("The rest"));
        Choose("The stall");
        Await("the stall", () => Ui.IsOpenUI(eUI_TYPE.StoreCommon) && Says("Teapot hat"));
        Look("stall");
        Leave(eUI_TYPE.StoreCommon);

        TalkTo(WENNA, MAKE);
        Await("her workshop", () => Ui.IsOpenUI(eUI_TYPE.Making));
        Leave(eUI_TYPE.Making);

        TalkTo(ANSEL, MAKE);
        Await("what the fire can do", () => Says("Something new"));
        Choose("Something better");
        Await("the anvil", () => Ui.IsOpenUI(eUI_TYPE.Smelting));
        Leave(eUI_TYPE.Smelting);

        TalkTo(LISBET, MAKE);
        Await("her kitchen", () => Ui.IsOpenUI(eUI_TYPE.Making));

        void TalkTo(int person, string answer)
        {
            game.Do(() => game.PlayerOf(brenna)!.Avatar!.Position = game.PlayerOf(brenna)!.Avatar!.Zone.Creatures.First(one => one.Row.Meta_id == person)
                .Position);
            // The client must know the unit, because its `InstantID` is read next, and the camera
            // must have left the previous conversation.
            Await("nobody else speaks", () => UnitManager.Instance!.GetUnitByUnitMetaID(person) is not null && !CameraHandler.Instance!.IsNpcTalkState);
            NetworkManager.Instance!.cq_talk_npc(UnitManager.Instance!.GetUnitByUnitMetaID(person)!.p_UnitData.InstantID);
            Press(answer, () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.Node.GetAll<TalkAnswerRow>(below: true)
                .Find(row => row.Node.ActiveInTree && row.m_lbText.Text == answer)?.Node.Get<Button>());
        }

        // Takes the first active button that has a label with exactly this text, anywhere in the
        // UI. A text that stands on two buttons could hit the wrong one.
        void Choose(string answer) => Press(answer, () => Ui.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.ActiveInTree && button.Node.GetAll<Label>(below: true).Exists(label => label.Text == answer)));
    }

    /// <summary>A dialogue that has been closed must not begin again, although the player has pressed the key again before the NPC answered.</summary>
    [Fact]
    public void Whoever_presses_twice_hears_one_talk()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        Start();
        HearOut();
        game.Do(() =>
        {
            Realm.World.Avatar avatar = game.PlayerOf(brenna)!.Avatar!;
            avatar.Warp(avatar.Zone.Creatures.First(one => one.Row.Meta_id == MIRA).Position.Towards(avatar.Position, 1));
        });
        // The warp happens on the server, so the client has to catch up before the key is pressed.
        Await("Mira is near", () => UnitManager.Instance!.GetUnitByUnitMetaID(MIRA) is { } mira
            && Vector3.Distance(mira.p_Transform.Position, UnitManager.Instance.PC!.p_Transform.Position) < 2);
        // The condition itself presses the key: each check sends the input again until the talk
        // state begins, so several presses can go out before the answer.
        Await("she talks", () =>
        {
            if (!CameraHandler.Instance!.IsNpcTalkState) InputManager.Instance!.InputNormalAttack();
            return CameraHandler.Instance!.IsNpcTalkState;
        });
        Await("her errands", () => Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));
        Leave(eUI_TYPE.NpcQuestDialog);
        // A late answer needs time to arrive. Checked right after closing, the assertion would
        // pass too early.
        Pass(4);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));
    }
}
