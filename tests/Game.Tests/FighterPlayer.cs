using Ardo.Progression;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_lobby;
using quest_meta;

namespace Ardo;

/// <summary>Plays a fighter of level 24 who has the first part of the story behind her, so that nearly all is open.</summary>
public abstract class FighterPlayer : GamePlayer
{
    const int WARRIOR = 101, LAST = 1018;

    /// <param name="deeds">What she has done besides: of which kind, to whom, how often.</param>
    protected Character Begin(params (QuestCategory_e Kind, int Id, int Count)[] deeds)
    {
        StartRealm();
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.Ask<sa_lobby_add_character>(Id_e.cq_lobby_add_character, new cq_lobby_add_character { AddCharacterInfo = new() { Name = "Fighter", Meta_id = WARRIOR, JobType = JobType_e.Warrior } });
        }
        Character? character = null;
        Realm.Game!.Do(() =>
        {
            character = Realm.Game.Accounts.FindCharacter("Fighter")!;
            (character.Level, character.Exp, character.Hp) = (24, 850_000, 0);
            character.DoneQuests.AddRange(Realm.Game.Data.Rows<quest_data>().Values.Where(quest => quest.Type == QuestType_e.Main && quest.Order < Realm.Game.Data.Find<quest_data>(LAST)!.Order).Select(quest => quest.Meta_id));
        });
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", () => UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
        Await("all is open", () => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title) && !ContentsOpenManager.Instance.IsContentsOpenActionPlaying());
        Realm.Game.Do(() =>
        {
            Avatar avatar = Realm.Game.Players.Select(player => player.Avatar).OfType<Avatar>().Single();
            foreach ((QuestCategory_e kind, int id, int count) in deeds) Realm.Game.Achieve(avatar, kind, id, count);
        });
        Await("the screen is clear", () => InputManager.Instance is { bInputBlock: false } && !Ui.IsOpenPopup());
        return character!;
    }
}
