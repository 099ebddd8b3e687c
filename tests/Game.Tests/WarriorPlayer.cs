using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Tests;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo;

/// <summary>Base of tests with a warrior for whom pets and vehicles are unlocked.</summary>
public abstract class WarriorPlayer : GamePlayer
{
    const int WARRIOR = 101, OPEN = 1013;

    /// <summary>Creates a character, lets `prepare` change it, and enters the world with it.</summary>
    protected Character Begin(Action<Character>? prepare = null)
    {
        StartRealm();
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            Make(maker, "Brenna");
        }
        Character character = Find("Brenna");
        if (prepare is not null) Realm.Game!.Do(() => prepare(character));
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Brenna"));
        Start();
        // Waits until no dialogue or shop offer has been open for a while.
        for (int quiet = 0; quiet < 60; quiet++)
        {
            Step();
            bool offers = Ui.IsOpenUI(eUI_TYPE.StorePackagePopup);
            if (!offers && !Ui.IsOpenUI(eUI_TYPE.Dialog)) continue;
            if (offers) Press("Escape");
            else HearOut();
            quiet = 0;
        }
        return character;
    }

    private protected long Make(TestClient client, string name)
    {
        long id = client.MakeWarrior(name, WARRIOR);
        Realm.Game!.Do(() =>
        {
            Character character = Realm.Game.Accounts.FindCharacter(id)!;
            character.Level = 12;
            foreach (quest_meta.quest_data quest in Realm.Game.Data.Rows<quest_meta.quest_data>().Values.Where(quest => quest.Meta_id is >= 1000 and <= OPEN))
                character.DoneQuests.Add(quest.Meta_id);
        });
        return id;
    }

    /// <summary>Logs in another player, who appears beside the character.</summary>
    private protected TestClient Visit(string name, out Character character)
    {
        TestClient client = new(Realm);
        client.Login(name);
        long id = Make(client, name);
        Character made = Find(name);
        Realm.Game!.Do(() => made.Level = 18);
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        character = made;
        return client;
    }

    protected Character Find(string name) => Realm.Game!.Read(() => Realm.Game.Accounts.FindCharacter(name))!;

    protected long Give(Character character, int item, int count = 1)
    {
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(character, item, count));
        return character.Items.Last(one => one.MetaId == item).Id;
    }

    /// <summary>Gives a pet with a name, which accompanies its owner at once.</summary>
    protected long GivePet(Character character, int item)
    {
        long id = Give(character, item);
        Realm.Game!.Do(() =>
        {
            var pet = character.Items.Find(id)!;
            pet.SubName = "Soot";
            Realm.Game.Inventory.Update(character, pet);
            Realm.Game.Get<Pets>().Activate(Realm.Game.PlayerOf(character)!.Avatar!, pet);
        });
        return id;
    }

    /// <summary>Runs the action while a key without a function is pressed, so that auto-play takes the action for the player's own input.</summary>
    protected void ByHand(Action deed)
    {
        Devices.Key("F11", down: true);
        Step();
        deed();
        Step();
        Devices.Key("F11", down: false);
        Step();
    }
}
