using Ardo.Combat;
using Ardo.Dialogue;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.World;
using abilitygroup_meta;
using ardo_msg_area;
using ardo_msg_lobby;
using characterlevel_meta;
using spawner_meta;
using spawnerList_meta;
using unit_meta;
using quest_meta;
using warppoint_meta;

namespace Ardo;

/// <summary>How hard the first field's monsters are for a new character, whose player only attacks, against a running server.</summary>
public sealed class FightBalanceTests : GamePlayer
{
    const int MOSSLING = 30101, KEEPER = 30105, AXE = 21010411, FIELD = 21102001;
    const int WARRIOR = 101, ARCHER = 201, GUARDIAN = 401, SORCERESS = 1101, ASSASSIN = 1201;
    const int CROSSBOW = 21020411, TOME = 21030411, FAN = 300242, ANCHOR = 300244, PAGE = 300343, PRINT = 300362;
    const float LONGEST = 300;

    static PCController? Pc => UnitManager.Instance?.PC;

    static IEnumerable<UnitController> Foes =>
        (UnitManager.Instance?.Units ?? []).Where(unit =>
            unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Monster or UnitType_e.Boss && !unit.p_UnitState.IsDead());

    /// <summary>
    /// A fight against one of the weakest monsters costs little health, and a fight against three of them more. A player who never dodges loses against the
    /// boss.
    /// </summary>
    [Theory]
    [InlineData(ASSASSIN, MOSSLING, 1, 0.6, 1)]
    [InlineData(SORCERESS, MOSSLING, 3, 0, 0.95)]
    [InlineData(GUARDIAN, KEEPER, 1, 0, 0)]
    public void The_meadow_is_as_hard_as_it_looks(int character, int foe, int count, double least, double most)
    {
        GameData data = GameData.Load(App.ContentFolder);
        Meet(data, foe, count);
        Fight(character, count, data, Strike);
        Assert.InRange(Pc!.p_UnitData.HealthPercent, least, most);
        Assert.Equal(most > 0, !Foes.Any());
    }

    /// <summary>
    /// A player who dodges and uses both weapons defeats the first boss. The character has the stats of the level that it reaches before this boss, but only
    /// its first skills.
    /// </summary>
    [Fact]
    public void The_keeper_falls_to_who_steps_aside_and_uses_both_weapons()
    {
        GameData data = GameData.Load(App.ContentFolder);
        Meet(data, KEEPER, 1);
        data.Find<characterlevel_data>(1)!.Abilities = data.Find<characterlevel_data>(8)!.Abilities;
        data.Find<character_meta.character_data>(WARRIOR)!.Items.Add(new() { Item_meta_id = AXE, Counts = 1 });
        HashSet<int> weapons = [];
        HashSet<string> calls = [];
        Fight(WARRIOR, 1, data, every: 2, act: pc =>
        {
            if (Ui.Node.GetBelow<InGameQuestDialog>() is { m_objRoot.Active: true } said) calls.Add(said.m_lbDesc.Text);
            weapons.Add(pc.p_UnitData.m_EquipCostume.m_equip_weapon);
            if (Foes.Any(IsAboutToStrike)) pc.CommandDodge(Vector3.UnitX);
            else Strike(pc);
            pc.CommandSwap();
        });
        Assert.Empty(Foes);
        Assert.Equal(2, weapons.Count);
        Assert.Equal(["Halt. Is it time?", "They said that somebody would come.", "Is it you?"], calls.Select(call => call["[FFF3D6]".Length..]));
    }

    /// <summary>Projectiles that split, pull or jump have to hit each monster exactly once.</summary>
    [Theory]
    [InlineData(ARCHER, CROSSBOW, FAN, 5)]
    [InlineData(ARCHER, CROSSBOW, ANCHOR, 8)]
    [InlineData(SORCERESS, TOME, PAGE, 5)]
    [InlineData(SORCERESS, TOME, PRINT, 2)]
    public void What_a_skill_lets_fly_strikes_each_foe_once(int character, int weapon, int skill, float away)
    {
        const int COUNT = 3, HEALTH = 1_000_000, NEVER = 100_000;
        GameData data = GameData.Load(App.ContentFolder);
        Meet(data, MOSSLING, COUNT, away);
        // A critical hit could do as much damage as two normal ones.
        foreach (abilitygroup_data strength in data.Rows<abilitygroup_data>().Values) strength.Critical_resist = NEVER;
        character_meta.character_data row = data.Find<character_meta.character_data>(character)!;
        row.Items.RemoveAll(item => data.Find<item_meta.item_data>(item.Item_meta_id)?.Equip_type == item_meta.EquipType_e.Weapon);
        row.Items.Insert(0, new() { Item_meta_id = weapon, Counts = 1 });
        Enter(character, COUNT, data, level: 20);
        Creature[] foes = [];
        Realm.Game!.Do(() =>
        {
            foes = [.. Realm.Game.Avatars.Single().Zone.Creatures.Where(one => one.Row.Meta_id == MOSSLING)
                .OrderBy(one => one.Position.DistanceTo(Realm.Game.Avatars.Single().Position)).Take(COUNT)];
            for (int i = 0; i < COUNT; i++)
            {
                foes[i].Hp = foes[i].MaxHp = HEALTH;
                Realm.World.Position here = Realm.Game.Avatars.Single().Position;
                Realm.Game.Avatars.Single().Zone.Stop(foes[i], here with { X = here.X + ((i - 1) * away / 3), Z = here.Z + away });
            }
        });
        Pass(0.3f);
        Pc!.CommandMiniGameSkill(skill);
        Await("all are struck", () => foes.All(foe => foe.Hp < HEALTH), 8);
        Pass(1);
        // One hit does at most 1.53 times as much damage as another: the damage varies by a tenth, and a monster whose attack has missed takes a quarter more.
        Assert.InRange(foes.Max(foe => HEALTH - foe.Hp) / (double)foes.Min(foe => HEALTH - foe.Hp), 1, 1.6);
        if (skill == ANCHOR) Assert.InRange(foes.Max(foe => foe.Position.DistanceTo(foes[0].Position)), 0, 2.5);
    }

    static bool IsAboutToStrike(UnitController foe) => foe.p_UnitState.IsSkill()
        && foe.p_UnitAnimation.CurrrentAction?.Events?.Find(TimelineEvent.IsAttack)?.Event_frame - foe.p_UnitAnimation.GetCurAniFrame() is >= 0 and < 9;

    static void Strike(PCController pc)
    {
        UnitController? near = Foes.MinBy(unit => Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position));
        float reach = (float)(SkillManager.Instance.GetNormalSkill(0)?.AttackDistance ?? 2) * 0.8f + (float)(near?.p_UnitData.UnitMetaData.Radius ?? 0);
        if (near is not null && Vector3.Distance(near.p_Transform.Position, pc.p_Transform.Position) > reach)
        {
            pc.CommandMove(CameraHandler.Instance!.TurnToCamera(near.p_Transform.Position - pc.p_Transform.Position));
            return;
        }
        pc.MoveStop(bForceStop: false);
        if (!pc.CommandActiveSkill(0)) pc.CommandNormalAttack();
    }

    /// <summary>Replaces all monsters of the field by `count` monsters of the type `foe`, near the point of arrival.</summary>
    static void Meet(GameData data, int foe, int count, float away = 4)
    {
        warppoint_data point = data.Rows<warppoint_data>().Values.First(row => row.Zone_meta_id == FIELD);
        spawner_data[] all = [.. data.Rows<spawner_data>().Values];
        foreach (spawnerList_data list in data.Rows<spawnerList_data>().Values)
            list.Spawners.RemoveAll(entry => data.Find<spawner_data>(entry.Spawner_meta_id) is { } row
                && data.Find<unit_data>(row.Unit_meta_id)?.UnitType is UnitType_e.Monster or UnitType_e.Boss && row.Unit_meta_id != foe);
        bool first = true;
        foreach (spawner_data row in all.Where(row => row.Unit_meta_id == foe))
        {
            (row.X, row.Z, row.Radius, row.Unit_count, row.Respawn) = (point.Position.X, point.Position.Z + (first ? away : 400), 1,
                (short)(first ? count : 1), false);
            first = false;
        }
    }

    /// <summary>
    /// Enters the field and calls <paramref name="act"/> repeatedly until one side is dead. <paramref name="every"/> is the number of frames between two calls.
    /// </summary>
    void Fight(int character, int count, GameData data, Action<PCController> act, int every = 8)
    {
        Enter(character, count, data);
        for (float passed = 0; passed < LONGEST && Pc is { } pc && !pc.p_UnitState.IsDead() && Foes.Any(); passed += Frame)
        {
            if ((int)(passed / Frame) % every == 0) act(pc);
            Step();
        }
    }

    void Enter(int character, int count, GameData data, int level = 1)
    {
        // Without dialogues, which would interrupt the fight.
        foreach (quest_data quest in data.Rows<quest_data>().Values) quest.Begin_dialog_group = 0;
        StartRealm(settings => settings with { Data = data });
        Make(character, data);
        Realm.Game!.Do(() => Realm.Game.Accounts.FindCharacter("Fighter")!.Level = level);
        GoToTitle();
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Says("Fighter"));
        Press("the start", () => Selection.m_BtnStart);
        Await("the meadow",
            () => Pc is { p_UnitParts: not null } && Foes.Count() >= count && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE);
        Await("the screen is clear", () => InputManager.Instance is { bInputBlock: false });
    }

    void Make(int character, GameData data)
    {
        using TestClient maker = new(Realm);
        maker.Login("anna");
        long id = maker.Ask<sa_lobby_add_character>(new cq_lobby_add_character
        {
            AddCharacterInfo = new() { Name = "Fighter", Meta_id = character, JobType = data.Find<character_meta.character_data>(character)!.JobType },
        }).AddLobbyCharacterInfo.Db_id;
        maker.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        maker.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        maker.Send(new cq_move_warppoint { Warppoint_meta_id = data.Rows<warppoint_data>().Values.First(row => row.Zone_meta_id == FIELD).Meta_id });
        maker.Expect<ardo_msg_event.sn_event_zone_change>();
    }
}
