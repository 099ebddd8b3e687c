using Ardo.Menus;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>Base of tests with a character of level 24 who has completed the first chapter, so that nearly all menus are unlocked.</summary>
public abstract class FighterPlayer : GamePlayer
{
    const int WARRIOR = 101, LAST = 1018;

    /// <summary>The last of the menus that the character's completed quests unlock. A test begins only when this menu is unlocked.</summary>
    protected virtual DisplayUIType_e Opened => DisplayUIType_e.Costume;

    /// <param name="deeds">Quest objectives that the character has fulfilled: type, target id and count.</param>
    protected Character Begin(params (QuestCategory_e Kind, int Id, int Count)[] deeds)
    {
        StartRealm(Set);
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.MakeWarrior("Fighter", WARRIOR);
        }
        Character? character = null;
        Realm.Game!.Do(() =>
        {
            character = Realm.Game.Accounts.FindCharacter("Fighter")!;
            Grow(character);
        });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the town",
            () => UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
        Await("all is open",
            () => ContentsOpenManager.Instance.IsOpenContentsFromUIType(Opened) && !ContentsOpenManager.Instance.IsContentsOpenActionPlaying());
        Realm.Game.Do(() =>
        {
            Avatar avatar = Realm.Game.Players.Select(player => player.Avatar).OfType<Avatar>().Single();
            foreach ((QuestCategory_e kind, int id, int count) in deeds) Realm.Game.ReportDeed(avatar, kind, id, count);
        });
        Await("the screen is clear", () => InputManager.Instance is { bInputBlock: false } && !Ui.IsOpenPopup());
        return character!;
    }

    /// <summary>Lets a test change the server's settings.</summary>
    protected virtual RealmSettings Set(RealmSettings settings) => settings;

    /// <summary>Prepares the character before it enters the game.</summary>
    protected virtual void Grow(Character character) => Grow(character, 24, 850_000, LAST);

    /// <param name="next">The main quest that comes next; all before it are completed.</param>
    protected void Grow(Character character, int level, long exp, int next)
    {
        (character.Level, character.Exp, character.Hp) = (level, exp, 0);
        character.DoneQuests.AddRange(Realm.Game!.Data.Rows<quest_data>().Values
            .Where(quest => quest.Type == QuestType_e.Main && quest.Order < Realm.Game.Data.Find<quest_data>(next)!.Order).Select(quest => quest.Meta_id));
    }
}
