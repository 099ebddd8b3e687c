using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Options;
using Ardo.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using unit_meta;

namespace Ardo;

/// <summary>The prologue that every new character plays: a dialogue, a cut-scene and a fight.</summary>
public sealed class PrologueTests : GamePlayer
{
    const int TALE = 1000, FIRST = 1001;

    [Fact]
    public void A_newcomer_plays_the_tale_and_then_the_story_begins()
    {
        ComeToTheHill();
        Await("the scene before it", () => TimelineCutSceneManager.Instance!.IsPlay());
        Press("Space");
        Await("how long until there is a way past it", () => Shown<CutSceneSkipUI>(eUI_TYPE.CutSceneSkip)?.m_lbSkipDesc.Node.ActiveInTree == true);
        // The tutorials go on after the cut-scene has been stopped, as by a lost connection.
        TimelineCutSceneManager.Instance!.CutSceneStop();
        AwaitText(LocalizeText.Translation(77151));
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        AwaitText(LocalizeText.Translation(77152));
        // If the character leaves the area, the tutorial shows the way back.
        Lead(avatar => avatar.Position = Foe(avatar).Position with { X = Foe(avatar).Position.X + 30 });
        AwaitText(LocalizeText.Translation(77151));
        Lead(avatar => avatar.Position = Foe(avatar).Position);
        AwaitText(LocalizeText.Translation(77152));
        Press("Space");
        // A defeated character lies on the ground for a moment, whatever keys the player presses.
        Lead(avatar => HitResolver.Damage(avatar.Zone, avatar, Foe(avatar), 1_000_000));
        Await("he lies there", IsDown);
        foreach (string key in (string[])["Space", "LeftShift", "One"]) Press(key);
        Pass(1);
        Assert.True(IsDown());
        Await("he gets up", () => !IsDown());
        Lead(avatar => Realm.Game!.ReportDeed(avatar, QuestCategory_e.Hunt, Foe(avatar).Row.Meta_id, 1));
        Await("both who have told the tale run along", () => Ui.IsOpenUI(eUI_TYPE.Loading)
            && LoadingManager.Instance is { IsShowPlayer: true, m_objectRoot: { } scene }
            && scene.GetAll<ClipPlayer>(below: true).Count(model => model.IsPlaying()) == 3);
        Look("the way to the town");
        Await("the town", () => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Town && IsPlaying());
        Listen("how it ends");
        Press("the reward", () => Shown<QuestRewardUI>(eUI_TYPE.QuestReward)?.m_successItem.m_btnRecv);
        Await("the story", () => QuestManager.IsProgress(FIRST));
        Assert.True(QuestManager.IsComplete(TALE));
    }

    [Fact]
    public void Whoever_has_had_enough_goes_on_with_the_story()
    {
        ComeToTheHill();
        Await("the scene before it", () => TimelineCutSceneManager.Instance!.IsPlay());
        Assert.True(SoundManager.Instance!.IsAudioStopped, "The zone's music plays over that of the scene.");
        // The first Escape shows the button that skips the cut-scene, the second one uses it.
        Press("Escape");
        Await("the way past the scene", () => Shown<CutSceneSkipUI>(eUI_TYPE.CutSceneSkip)?.m_btnSkip.Active == true);
        Press("Escape");
        Await("its end", () => !TimelineCutSceneManager.Instance!.IsPlay());
        Press("the way past it",
            () => Ui.Get<Prologue_GameBoardUI>(eUI_TYPE.PrologueGameBoardUI)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "skip"));
        Press("its answer", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the town", () => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Town && IsPlaying());
        Listen("how it ends");
    }

    void ComeToTheHill()
    {
        StartRealm(settings => settings with { TellsTale = true });
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Listen("how it begins");
        Await("the hill",
            () => DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true
                && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
    }

    static bool IsDown() => UnitManager.Instance!.PC!.p_UnitAnimation is var body && body.IsCurrent(body.getActionMetaKey(AniType_e.Die));

    static Creature Foe(Avatar avatar) => avatar.Zone.Creatures.First(creature => creature.IsMonster);

    void Lead(Action<Avatar> to) => Realm.Game!.Do(() => to(Realm.Game.Players.Single(player => player.Avatar is not null).Avatar!));

    void Listen(string talk)
    {
        Await(talk, () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        for (int page = 0; Ui.IsOpenUI(eUI_TYPE.Dialog); page++)
        {
            Assert.True(page < 100, $"{talk} doesn't end");
            Press("Enter");
        }
    }
}
