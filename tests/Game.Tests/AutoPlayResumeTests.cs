using Ardo.Auto;
using Ardo.Content;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using unit_meta;
using zone_meta;

namespace Ardo;

/// <summary>
/// Auto-play is interrupted while the character fights, walks or follows a quest. The character has to defend itself meanwhile and go on afterwards.
/// </summary>
public sealed class AutoPlayResumeTests : WarriorPlayer
{
    const int MEADOW = 21102001, FEN = 21102002, LIGHT = 1014, NO_ROOM = 84970, SMOKE = 1005, RAIDER = 30104, STAG = 30000101, STONE = 30000009;

    /// <summary>Frames without a window or dialogue before a test starts auto-play.</summary>
    const int QUIET = 80;

    /// <summary>Two quests and their targets.</summary>
    const int SPOT = 1106, SPOTS = 40106, REPORT = 1105, LISBET = 20106;

    Character m_brenna = null!;
    Realm.World.Position m_here;
    int m_frames, m_asks;

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    [Theory]
    [InlineData(eAUTO_TYPE.Battle)]
    [InlineData(eAUTO_TYPE.Move)]
    [InlineData(eAUTO_TYPE.Quest)]
    public void Whoever_waits_defends_himself_and_goes_on(eAUTO_TYPE type)
    {
        m_brenna = Begin(character =>
        {
            character.Level = 8;
            character.DoneQuests.Clear();
            character.DoneQuests.AddRange([1000, 1001, 1002, 1003]);
            // Lessons about blows would stop her when she is hit.
            character.Get<GuideState>().Steps.UnionWith(["tutorial09", "wakeup_guide01", "dash_guide01"]);
            foreach (int errand in (int[])[SPOT, REPORT])
                character.Get<QuestLog>().Running.Add(new() { Id = errand, Began = Realm.Game!.Now, Counts = [0] });
            if (type != eAUTO_TYPE.Move) Realm.Game!.Inventory.Give(character, STAG, 1);
            character.MoveTo(MEADOW, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(MEADOW)!.StartPosition));
        });
        IAutoControllerData run = LookAround(type, SMOKE);

        // Each entry: what the player does, why auto-play waits meanwhile, and the actions that begin and end the interruption.
        (string What, eAUTO_WAIT Why, Action Begin, Action End)[] reasons =
        [
            ("he looks into his bag", eAUTO_WAIT.PlayerControl, LookIntoBag, () => Leave(eUI_TYPE.Inventory)),
            ("he sits down", eAUTO_WAIT.PlayerControl, Sit, static () => { }),
            ("he writes", eAUTO_WAIT.PlayerControl, Write, () => Press("Escape")),
        ];
        // Who only fights what is near does so behind a window, too.
        bool isHunt = type == eAUTO_TYPE.Battle;
        if (isHunt)
        {
            SetOut(run);
            LookIntoBag();
            Pass(1);
            Assert.Equal((true, eAUTO_WAIT.None), (Auto.IsAutoType(type), Auto.WaitReason));
            Leave(eUI_TYPE.Inventory);
        }
        foreach ((string what, eAUTO_WAIT why, Action begin, Action end) in reasons.Where(reason => !isHunt || reason.What == "he sits down"))
        {
            SetOut(run);
            begin();
            Await($"{what}: he waits", () => Auto.WaitReason == why);
            Creature foe = Bite();
            Await($"{what}: he strikes back", () =>
            {
                // If the monster has lost its target meanwhile, the nearest monster is made to attack again.
                if (foe is { IsDead: false, Enemy: null }) foe = Bite();
                return foe.IsDead || foe.Hp < foe.MaxHp - 1;
            });
            end();
            Await($"{what}: he goes on", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type));
        }

        // Whoever mounts or dismounts by himself wants to travel by hand, so auto-play ends. On a long walk it has mounted the vehicle itself.
        if (type != eAUTO_TYPE.Move)
        {
            SetOut(run);
            Ride(on: true);
            Assert.Equal((false, eAUTO_WAIT.None), (Auto.IsAuto, Auto.WaitReason));
            Ride(on: false);
        }

        // The inventory is closed during a fight, while a completed quest's dialogue waits for the fight's end.
        SetOut(run);
        LookIntoBag();
        Achieve(QuestCategory_e.Active, SPOTS, 3);
        Creature last = Bite();
        Realm.Game!.Do(() => last.Hp = 1_000_000);
        Await("the fight", () => last.Hp < 1_000_000 && UnitManager.Instance!.PC!.IsBattle);
        Leave(eUI_TYPE.Inventory);
        Pass(1);
        Assert.True((isHunt || Auto.WaitReason == eAUTO_WAIT.PlayerControl) && !Ui.IsOpenUI(eUI_TYPE.Dialog));
        Realm.Game.Do(() => last.Hp = last.MaxHp);
        Listen();
        Await("he goes on after that", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type));

        // While the character is moved within the zone nothing attacks it.
        SetOut(run);
        Realm.Game.Do(() => Avatar.Warp(m_here));
        Await("he is put elsewhere", () => Auto.WaitReason == eAUTO_WAIT.Teleport);
        Await("he goes on from there", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type));

        // After death the character revives by itself and goes on.
        SetOut(run);
        Realm.Game.Do(() => HitResolver.Damage(Avatar, Avatar.Zone.Creatures.First(one => one.Row.Meta_id == RAIDER), 1_000_000));
        Await("he lies there", () => Auto.WaitReason == eAUTO_WAIT.Death);
        Await("he goes on after his fall", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type));

        // Auto-play waits while a dialogue is open.
        SetOut(run);
        Achieve(QuestCategory_e.Meeting, LISBET, 1);
        Listen();
        // The character may have walked on behind the reward window, and have arrived already.
        Await("he goes on after the thanks", () => Auto.WaitReason == eAUTO_WAIT.None && (Auto.IsAutoType(type)
            || (run is IWalkData walk && Vector3.Distance(walk.GoalPosition, UnitManager.Instance!.PC!.p_Transform.Position) < 3)));

        // After a change of zone only auto-play of quests goes on, since a fight or a walk belongs to its zone.
        Realm.World.Position there = Ardo.Realm.World.Position.Of(Realm.Game.Data.Find<zone_data>(FEN)!.StartPosition);
        SetOut(run);
        Realm.Game.Do(() => Travel.Send(Avatar, FEN, there));
        Await("the fen", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == FEN && IsPlaying());
        Await("what he is up to there", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type) == (type == eAUTO_TYPE.Quest));
    }

    /// <summary>During a duel the player fights by hand. Afterwards auto-play goes on.</summary>
    [Theory]
    [InlineData(eAUTO_TYPE.Battle)]
    [InlineData(eAUTO_TYPE.Move)]
    [InlineData(eAUTO_TYPE.Quest)]
    public void After_a_duel_the_same_plan_goes_on(eAUTO_TYPE type)
    {
        m_brenna = Begin(character =>
        {
            character.Get<QuestLog>().Running.Add(new() { Id = SPOT, Began = Realm.Game!.Now, Counts = [0] });
            character.MoveTo(MEADOW, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(MEADOW)!.StartPosition));
        });
        IAutoControllerData run = LookAround(type, SPOT);
        SetOut(run);
        Avatar rival = Challenge();
        Await("the duel", () => Auto.WaitReason == eAUTO_WAIT.PlayerControl && PvpManager.IsPvpPC() && Avatar.IsEnemy(rival));
        Realm.Game!.Do(() => HitResolver.Damage(rival, Avatar, 1_000_000));
        Await("he goes on after the duel", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(type));
    }

    /// <summary>A boss quest asks before it begins. With a full inventory auto-play must not accept it, since the rewards would have no room.</summary>
    [Fact]
    public void With_a_full_bag_he_hunts_on_until_there_is_room()
    {
        m_brenna = Begin(character =>
        {
            character.Level = 15;
            character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition));
        });
        InventoryManager bag = InventoryManager.Instance;
        int room = bag.InvenCapacity.Value;
        // Keeps the inventory full, whatever the character finds or uses.
        IDisposable full = bag.InvenCapacity.Subscribe(_ => bag.InvenCapacity.Value = bag.InvenCount.Value),
            stillFull = bag.InvenCount.Subscribe(count => bag.InvenCapacity.Value = count);
        Assert.True(Auto.PlayQuest());
        AwaitText(LocalizeText.Translation(NO_ROOM));
        Await("he hunts on", () => Auto.IsAutoType(eAUTO_TYPE.RepeatBattle) && !Ui.IsOpenUI(eUI_TYPE.QuestMainAsk));
        full.Dispose();
        stillFull.Dispose();
        bag.InvenCapacity.Value = room;
        Await("the story goes on", () => QuestHandler.MainQuestInfo is { MetaId: LIGHT, Fail: false });
    }

    /// <summary>The fight has led the boss away from its spawn position. After the character's death auto-play has to find the boss again.</summary>
    [Fact]
    public void After_his_falls_he_finds_the_great_foe_again()
    {
        m_brenna = Begin(character =>
        {
            character.Level = 15;
            character.MoveTo(FEN, Ardo.Realm.World.Position.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition));
            // Items for a revival on the spot. Reviving elsewhere would fail the quest, and it would begin again with a new boss.
            Realm.Game.Inventory.Give(character, STONE, 2);
        });
        Assert.True(Auto.PlayQuest());
        Creature? foe = null;
        Await("she is there for him alone", () => (foe = Avatar.Zone.Creatures.FirstOrDefault(one => one.Phase != 0)) is not null);
        for (int fall = 0; fall < 2; fall++)
        {
            Await("he fights her", () => foe!.Hp < foe.MaxHp);
            Realm.Game!.Do(() =>
            {
                HitResolver.Damage(Avatar, foe!, 1_000_000);
                Realm.World.Position home = foe!.Spawner.Centre;
                Realm.World.Position beside = Enumerable.Range(0, 360)
                    .Select(i => home with { X = home.X + (12 * Math.Sin(i)), Z = home.Z + (12 * Math.Cos(i)) })
                    .Where(position => Avatar.Zone.Ground!.HeightAt(position.X, position.Z, position.Y) is null)
                    .MaxBy(position => position.DistanceTo(Avatar.Position));
                Avatar.Zone.Stop(foe, beside);
                (foe.Enemy, foe.Hp) = (null, foe.MaxHp);
            });
            Await("he lies there", () => Auto.WaitReason == eAUTO_WAIT.Death);
            Press("the stone", () => Shown<Combat.MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
            Await("he goes on after his fall", () => Auto.WaitReason == eAUTO_WAIT.None && Auto.IsAutoType(eAUTO_TYPE.Quest));
        }
        Await("he fights her again", () => foe!.Hp < foe.MaxHp);
    }

    protected override void RunFrame(float seconds)
    {
        base.RunFrame(seconds);
        if (m_brenna is null || ++m_frames % 8 != 0) return;
        // Heals the character and resets the quest's count all the time, so that death and completion come only when a test wants them.
        Realm.Game!.Do(() =>
        {
            if (Realm.Game.PlayerOf(m_brenna)?.Avatar is not { IsDead: false } avatar) return;
            avatar.Hp = avatar.MaxHp;
            if (m_brenna.Get<QuestLog>().Find(SMOKE) is { } quest) quest.Counts[0] = 0;
        });
    }

    /// <summary>Moves the character to the monsters' place, waits until no window or dialogue is open, and starts auto-play.</summary>
    void SetOut(IAutoControllerData run)
    {
        Auto.StopQuest();
        Realm.Game!.Do(() => Avatar.Warp(m_here));
        int quiet = 0;
        Await("he is there", () =>
        {
            if (Ui.IsOpenUI(eUI_TYPE.Dialog)) HearOut();
            quiet = Ui.IsOpenMenu() || Ui.IsOpenPopup() || !IsPlaying() ? 0 : quiet + 1;
            return quiet > QUIET;
        });
        Assert.True(Auto.PlayAuto(run));
        Pass(0.3f);
    }

    /// <summary>Finds the monsters' place, and returns what auto-play has to do from there.</summary>
    IAutoControllerData LookAround(eAUTO_TYPE type, int quest)
    {
        Vector3 far = default;
        Realm.Game!.Do(() =>
        {
            m_here = Avatar.Zone.Creatures.First(one => one.Row.Meta_id == RAIDER).Spawner.Centre;
            Realm.World.Position goal = Avatar.Zone.Creatures.Where(one => one.Row.UnitType == UnitType_e.Monster).Select(one => one.Spawner.Centre)
                .MaxBy(position => position.DistanceTo(m_here));
            far = new((float)goal.X, (float)goal.Y, (float)goal.Z);
        });
        return type switch
        {
            eAUTO_TYPE.Battle => new BattleControllerData(),
            eAUTO_TYPE.Move => new MoveControllerData(far, MEADOW),
            _ => new QuestControllerData(quest),
        };
    }

    void LookIntoBag() => ByHand(() => MenuManager.OpenByKey(DisplayUIType_e.Inventory));

    void Sit() => Await("he sits", () =>
    {
        if (!UnitManager.Instance!.PC!.p_UnitState.IsSit()) ByHand(() => InputManager.Instance!.InputSit(true));
        return UnitManager.Instance.PC.p_UnitState.IsSit();
    });

    void Write()
    {
        Press("Enter");
        Await("he writes", () => Input.Writing);
        Type("Has anybody seen");
    }

    /// <summary>Mounts or dismounts. Tries again until it works, since mounting is refused during an attack and just after a ride.</summary>
    void Ride(bool on) => Await(on ? "he rides" : "he is off", () =>
    {
        PCController pc = UnitManager.Instance!.PC!;
        if (pc.p_UnitData.IsVehicle() != on && ++m_asks % 20 == 0) ByHand(() => InputManager.Instance!.InputVehicle());
        return pc.p_UnitData.IsVehicle() == on;
    });

    /// <summary>Spawns a bot beside the character. The bot accepts a duel.</summary>
    Avatar Challenge()
    {
        Avatar rival = null!;
        Realm.Game!.Do(() =>
        {
            BotSpawner botSpawner = Realm.Game.Get<BotSpawner>();
            rival = botSpawner.Spawn(botSpawner.AvailableFor(m_brenna.Level, []).First(), Avatar.Zone, Avatar.Position with { X = Avatar.Position.X + 2 })
                .Avatar;
        });
        Await("somebody comes by", () => UnitManager.Instance?.GetUnit(rival.Id) is { p_UnitParts: not null });
        ByHand(() => PvpManager.SetRequest(rival.Id));
        return rival;
    }

    /// <summary>Makes the nearest monster attack the character, and returns it.</summary>
    Creature Bite()
    {
        Creature foe = null!;
        Realm.Game!.Do(() =>
        {
            foe = Avatar.Zone.Creatures.Where(one => one is { IsDead: false, IsReturning: false, Row.UnitType: UnitType_e.Monster })
                .MinBy(one => one.Position.DistanceTo(Avatar.Position))!;
            if (foe.Hp == foe.MaxHp) HitResolver.Damage(foe, Avatar, 1);
        });
        return foe;
    }

    void Achieve(QuestCategory_e what, int whom, int count) => Realm.Game!.Do(() => Realm.Game.ReportDeed(Avatar, what, whom, count));

    void Listen()
    {
        HearOut();
        Await("his reward", () => Ui.IsOpenUI(eUI_TYPE.QuestReward));
        Press("Enter");
        Await("he has it", () => !Ui.IsOpenUI(eUI_TYPE.QuestReward));
    }
}
