using Ardo.Realm.Companions;
using Ardo.Wire;
using ardo_msg_inventory;
using ardo_msg_quest;
using item_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.Quests;

/// <summary>Shows each tutorial once, as soon as it is useful to the player, and receives the clients' reports of completed steps.</summary>
public sealed class Guides(GameServer server) : IFeature
{
    const string PetPlay = "pet_playing", Fish = "fishing", Potion = "potion", Run = "tutorial01", Strike = "tutorial03",
        Blow = "tutorial04", Step = "tutorial09";
    /// <summary>Tutorials that the prologue contains.</summary>
    internal static readonly string[] PrologueGuides = [Run, Strike, Blow, Step];

    // IDs of story quests.
    const int Meadow = 1001, Lamps = 1002, Reeds = 1003, Keeper = 1004, Raiders = 1005, Copper = 1006, Ferry = 1011, Manners = 1013;

    /// <summary>ID of an NPC.</summary>
    const int Stableman = 20114;

    // In metres.
    const double Ahead = 14, Close = 8, BossSight = 40, EarShot = 4;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    // The steps of each tutorial in their order, and a condition for when the tutorial is useful.
    readonly (string[] Steps, Func<Avatar, QuestLog, bool> IsOfUse)[] m_all =
    [
        ([Fish], (avatar, _) => Fishing.FishingRequests.IsByWater(avatar)),
        // Part of the prologue; shown here to players who have skipped it.
        ([Run], (_, log) => IsNew(log)),
        // Explains automatic combat, after the title card of the first chapter.
        (["auto"], (avatar, log) => HasSkillsAtHand(avatar) && (log.Find(Meadow) is not null || log.Done.ContainsKey(Meadow)) && !HasMonster(avatar, Close)),
        ([Strike], (avatar, log) => IsNew(log) && HasMonster(avatar, Ahead)),
        ([Blow], (avatar, log) => IsNew(log) && HasMonster(avatar, Ahead)),
        // Usually shown after a hit (see s_blows), but at the latest before the first boss.
        ([Step], (avatar, log) => log.Find(Keeper) is not null && HasMonster(avatar, Ahead)),
        ([Potion], (avatar, _) => avatar is { IsDead: false, Character.AutoPotion: not 0 } && avatar.Hp * 2 < avatar.MaxHp),
        (["swap"], (avatar, log) => HasSkillsAtHand(avatar) && (log.Find(Copper) is not null || log.Done.ContainsKey(Copper))
            && Weapons.HasSecond(avatar.Character)),
        (["tutorial07"], (avatar, log) => HasSkillsAtHand(avatar) && log.Done.ContainsKey(Keeper) && HasGreatSkill(avatar, server.Data)),
        (["bag"], (avatar, log) => log.Find(Lamps) is not null && !HasMonster(avatar, Close)),
        (["skills"], (avatar, log) => log.Find(Reeds) is not null && !HasMonster(avatar, Close)),
        (["view"], (avatar, log) => HasSkillsAtHand(avatar) && log.Find(Meadow) is not null && !HasMonster(avatar, Close)),
        (["map"], (avatar, log) => HasSkillsAtHand(avatar) && log.Find(Lamps) is not null && !HasMonster(avatar, Close)),
        (["ride"], (avatar, log) => log.Done.ContainsKey(Ferry) && avatar.Zone.Row.Vehicle),
        // Shown at the stable to players with a pet.
        ([PetPlay], (avatar, log) => log.Done.ContainsKey(Manners) && avatar.Variables.GetValueOrDefault(SyncVar.PC_PET_META_ID) != 0
            && avatar.Character.Get<PetBuffState>().Buff == 0 && QuestTracker.IsNear(avatar, Stableman, EarShot)),
    ];

    // Tutorials that start when the character is hit in one of the ways in Blows. The quest with the ID in After must be complete.
    static readonly (string[] Steps, BeAttacked_e[] Blows, int After)[] s_blows =
    [
        ([Step], [BeAttacked_e.ATTACKED, BeAttacked_e.HIT_PUSHED], Meadow),
        (["wakeup_guide01", "wakeup_guide02"], [BeAttacked_e.KNOCKDOWN], Reeds),
        (["dash_guide01", "dash_guide02", "dash_guide03", "dash_guide04"], [BeAttacked_e.ATTACKED, BeAttacked_e.HIT_PUSHED], Reeds),
        (["counter_guide01", "counter_guide02"], [BeAttacked_e.ATTACKED, BeAttacked_e.HIT_PUSHED], Raiders),
    ];

    DateTime m_nextLook;

    public void Register(RequestHandlers handlers)
    {
        server.Ticked += Look;
        // A zone change ends the current tutorial, which is shown again later.
        server.Arrived += avatar => avatar.Character.Get<GuideState>().Now = null;
        handlers.On<cn_guide_input>((player, message) =>
        {
            if (player.Avatar is not { } avatar)
                return;
            // The client reports that a boss has finished its entrance. No tutorial waits for this.
            if (message.Spawn_ani_completed)
                return;
            if (message.Skip_guide && avatar.Zone.Row.Prologue)
                server.Get<Prologue>().Skip(avatar);
            else if (!message.Cutscene3_end && avatar.Character.Get<GuideState>() is { Now: { } step } guideState)
            {
                if (message.Pet_completed && step == PetPlay)
                    ShowPlay(avatar);
                GoOn(player, guideState, step, isSkipped: message.Skip_guide);
            }
        });
        handlers.On<cq_start_guide_quest>((player, request) =>
        {
            if (player.Avatar is { } avatar && server.Get<QuestTracker>().StartGuide(avatar, request.Quest_meta_id))
                player.Send(new sa_start_guide_quest { Quest_meta_id = request.Quest_meta_id });
            else
                player.Refuse<sa_start_guide_quest>(ResultCode_e.QUEST_IS_NOT_PROCEEDING);
        });
        handlers.On<cq_complete_guide_quest>((player, request) =>
        {
            bool ended = player.Avatar is { } avatar && server.Get<QuestTracker>().EndGuide(avatar, request.Quest_meta_id);
            player.Send(new sa_complete_guide_quest { Quest_meta_id = request.Quest_meta_id, Not_found = !ended });
        });
    }

    /// <summary>Whether the character has a special skill and the level to use it.</summary>
    static bool HasGreatSkill(Avatar avatar, GameData data) => avatar.Character.Skills.Exists(skill =>
        data.Find<skill_data>(skill.MetaId) is { SkillType: SkillType_e.Special } row && row.LevelLimit <= avatar.Character.Level);

    /// <summary>Whether the character is doing one of the story's first two quests.</summary>
    static bool IsNew(QuestLog log) => log.Find(Meadow) is not null || log.Find(Lamps) is not null;

    static bool HasMonster(Avatar avatar, double within) =>
        avatar.Zone.Creatures.Any(creature => creature is { IsMonster: true, IsDead: false } && creature.Position.DistanceTo(avatar.Position) < within);

    /// <summary>Whether a boss is fighting near the character. Tutorials that stop the character to explain a hit aren't shown during such a fight.</summary>
    static bool IsNearBossFight(Avatar avatar) => avatar.Zone.Creatures.Any(creature =>
        creature is { Row.UnitType: UnitType_e.Boss, IsDead: false, Enemy: not null } && creature.Position.DistanceTo(avatar.Position) < BossSight);

    /// <summary>Whether the client shows the skill buttons, which are hidden in towns.</summary>
    static bool HasSkillsAtHand(Avatar avatar) => avatar.Zone.Row.Type != AreaType_e.Town;

    /// <summary>Gives the character the pet buff that the tutorial has promised. No item is used up.</summary>
    void ShowPlay(Avatar avatar)
    {
        int mood = server.Data.Find<item_data>(server.Data.Config.pet.pet_play_item.FirstOrDefault()?.item_meta_id ?? 0)?.Extra_value ?? 0;
        if (server.Get<PetBuffs>().Apply(avatar, mood))
            avatar.Player.Send(new sn_pet_play_result { Buff_meta_id = mood });
    }

    /// <summary>
    /// Starts the next step of a tutorial. A tutorial counts as known only after its last step, or when the player has skipped it.
    /// </summary>
    void GoOn(Player player, GuideState guideState, string step, bool isSkipped)
    {
        // Tutorials that only the prologue has are single steps here, because the prologue itself starts the next one.
        string[] steps = m_all.Select(lesson => lesson.Steps).Concat(s_blows.Select(lesson => lesson.Steps)).FirstOrDefault(steps => steps.Contains(step))
            ?? [step];
        guideState.Now = isSkipped ? null : steps.ElementAtOrDefault(Array.IndexOf(steps, step) + 1);
        if (guideState.Now is { } next)
        {
            player.Send(new sn_guide { Tutorial_guide = next });
            return;
        }
        guideState.Steps.Add(steps[0]);
        if (steps.Length > 1)
            player.Send(new sn_guide { Guide_quest_end = true });
    }

    void Look()
    {
        bool all = server.Now >= m_nextLook;
        if (all)
            m_nextLook = server.Now + s_look;
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.IsReady))
        {
            (BeAttacked_e blow, avatar.LastHitReaction) = (avatar.LastHitReaction, default);
            // No tutorials are shown in three places: in the prologue, which has its own; in mini games, which have their own controls; and in fights against
            // players.
            if ((!all && blow == default) || avatar.Zone.Row.Prologue || avatar.Zone.Run is MiniGames.MiniGame
                || new TeamId(avatar.TeamId).IsContest)
                continue;
            GuideState guideState = avatar.Character.Get<GuideState>();
            QuestLog log = avatar.Character.Get<QuestLog>();
            // A tutorial that explains a hit replaces an ordinary tutorial, which is shown again later.
            bool hurries = guideState.Now is Fish or Potion || s_blows.Any(lesson => lesson.Steps.Contains(guideState.Now));
            string[]? steps = blow == default || hurries ? null
                : s_blows.FirstOrDefault(lesson => lesson.Blows.Contains(blow) && !guideState.Steps.Contains(lesson.Steps[0])
                    && log.Done.ContainsKey(lesson.After) && (lesson.Steps is [Step] || !IsNearBossFight(avatar))).Steps;
            // The tutorials for potions and for fishing also replace ordinary tutorials.
            if (all)
                steps ??= m_all.FirstOrDefault(lesson =>
                    (guideState.Now is null || (lesson.Steps[0] == Potion && !hurries) || (lesson.Steps[0] == Fish && guideState.Now != Fish))
                    && !guideState.Steps.Contains(lesson.Steps[0]) && lesson.IsOfUse(avatar, log)).Steps;
            if (steps is null)
                continue;
            guideState.Now = steps[0];
            sn_guide first = new() { Tutorial_guide = steps[0] };
            if (steps.Length > 1)
                first.Guide_quest_start = true;
            avatar.Player.Send(first);
        }
    }
}
