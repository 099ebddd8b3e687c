using ardo_msg_event;
using ardo_msg_quest;
using quest_meta;
using zone_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// The prologue, which every new character plays alone while a narrator comments on it. Each part waits for an action of the player. A player who comes back
/// starts again, but without the opening scene. The prologue can also be skipped.
/// </summary>
public sealed class Prologue(GameServer server) : IFeature
{
    const double Near = 13, Astray = 17;
    const string Opening = "cutscene/eleven", Title = "prologue_title", TitleEnd = "prologue_title_end";

    // IDs of the dialogues, in the order in which they are played.
    const int Walk = 10003, Meet = 10004, Strike = 10005, Step = 10006, Great = 10007, Over = 10008;

    // IDs of the texts for the objectives that the client shows.
    const int GoUp = 77151, KeepLight = 77152;

    static readonly TimeSpan s_look = TimeSpan.FromMilliseconds(300), s_lastWords = TimeSpan.FromSeconds(8), s_card = TimeSpan.FromSeconds(4),
        s_lies = TimeSpan.FromSeconds(3);

    readonly quest_data? m_row = server.Data.Rows<quest_data>().Values.FirstOrDefault(row => row.Prologue);
    readonly RollbackDictionary<long, Told> m_told = [];

    /// <summary>How far a character is in the prologue.</summary>
    sealed class Told
    {
        readonly RollbackValue<bool> m_isOver = new(false);

        public int Part { get; set; }

        /// <summary>Whether the character lies on the ground after its defeat.</summary>
        public bool Lies { get; set; }

        /// <summary>Whether the player has gone too far away from the boss.</summary>
        public bool Strays { get; set; }
        public bool IsOver { get => m_isOver.Value; set => m_isOver.Value = value; }
    }

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cn_event_cut_scene_stop>((player, _) =>
        {
            // After a lost connection the client also reports the end of the scene, but before it has loaded the zone again. Then the scene doesn't count as
            // seen.
            if (player.Avatar is { IsReady: true } avatar && IsHere(avatar))
                avatar.Character.Get<GuideState>().Steps.Add(Opening);
        });
        if (m_row is null)
            return;
        server.Arrived += Begin;
        server.Scheduler.Every(s_look, Look);
        server.LeftWorld += player => m_told.Remove(player.Avatar?.Character.Id ?? 0);
    }

    /// <summary>Whether one of the account's characters has completed the prologue; also true if nobody has to play it.</summary>
    internal bool IsCompletedBy(Account account) =>
        m_row is null || !server.Settings.TellsTale || account.Characters.Exists(character => QuestLog.HasDone(character, m_row.Meta_id));

    bool IsHere(Avatar avatar) => m_row is not null && avatar.Zone.Row.Meta_id == m_row.Zone_meta_id;

    void Begin(Avatar avatar)
    {
        if (!IsHere(avatar))
        {
            m_told.Remove(avatar.Character.Id);
            return;
        }
        // The character has completed the prologue already.
        if (server.Get<QuestTracker>().LogOf(avatar.Character).Find(m_row!.Meta_id) is not { Rewardable: false })
        {
            GoHome(avatar);
            return;
        }
        m_told[avatar.Character.Id] = new();
        avatar.OnDefeat = () => Fall(avatar);
        if (!HasSeenOpening(avatar))
            Tell(avatar, new() { Cutscene3 = Opening });
    }

    static bool HasSeenOpening(Avatar avatar) => avatar.Character.Get<GuideState>().Steps.Contains(Opening);

    /// <summary>Nobody can die in the prologue: a defeated character lies down for a moment, and then stands up with full health.</summary>
    void Fall(Avatar avatar)
    {
        if (m_told.GetValueOrDefault(avatar.Character.Id) is not { Lies: false } told)
            return;
        told.Lies = true;
        avatar.Goal = null;
        avatar.BeginDialogue(isKnown: true, server.Now);
        Tell(avatar, new() { Fake_death = true, Pause = true });
        avatar.Zone.After(s_lies, () =>
        {
            told.Lies = false;
            avatar.Dialogue.End();
            avatar.Zone.ChangeHealth(avatar, avatar.MaxHp);
            Tell(avatar, new() { Fake_death = false, Pause = false });
        });
    }

    void Look()
    {
        foreach (Avatar avatar in server.Avatars)
        {
            if (avatar.IsReady && IsHere(avatar) && HasSeenOpening(avatar) && m_told.GetValueOrDefault(avatar.Character.Id) is { IsOver: false } told)
            {
                // Protects the character again during a tutorial, if an attack that was still under way has ended the protection.
                if (!HasLearned(avatar) && !avatar.Dialogue.IsOpen)
                    avatar.BeginDialogue(isKnown: true, server.Now);
                Go(avatar, told);
            }
        }
    }

    /// <summary>Starts the next part when the player is ready for it. Only one part starts at a time, so that the dialogues don't overlap.</summary>
    void Go(Avatar avatar, Told told)
    {
        Creature? foe = avatar.Zone.Creatures.FirstOrDefault(creature => creature.Row.Meta_id == m_row!.Objective_meta_id1);
        if (foe is { IsDead: false } && told.Part > 1)
            Guide(avatar, told, foe);
        double health = foe is null or { IsDead: true } ? 0 : 100.0 * foe.Hp / foe.MaxHp;
        (bool due, sn_guide? next) = told.Part switch
        {
            0 => (true, new()
            {
                Local_dialogue_group = Walk, Tutorial_guide = "tutorial01", Quest_text_id = GoUp,
                Gimmick = foe is null ? null! : LightAt(foe), Buttons = Controls(), Cutscene = Title,
            }),
            1 => (foe is not null && foe.Position.DistanceTo(avatar.Position) < Near, new()
            {
                Local_dialogue_group = Meet, Tutorial_guide = "tutorial03", Quest_text_id = KeepLight, Gimmick = new(), Buttons = Controls(attack: true),
                Target_camera_instant_id = foe?.Id ?? 0,
            }),
            2 => (health < 96, new() { Local_dialogue_group = Strike }),
            3 => (health < 74, new() { Local_dialogue_group = Step, Tutorial_guide = "tutorial11", Buttons = Controls(attack: true, step: true) }),
            4 => (HasLearned(avatar) || health < 60, new() { Tutorial_guide = "tutorial12" }),
            5 => (health < 42, new()
            {
                Local_dialogue_group = Great, Tutorial_guide = "tutorial04", Buttons = Controls(attack: true, step: true, skills: true),
                Reset_cooltime = true,
            }),
            6 => (HasLearned(avatar) && health < 25, new() { Tutorial_guide = "tutorial05", Reset_cooltime = true }),
            _ => (false, (sn_guide?)null),
        };
        if (!due || next is null)
            return;
        told.Part++;
        Tell(avatar, next);
    }

    /// <summary>Whether the player has completed the tutorial that was shown last.</summary>
    static bool HasLearned(Avatar avatar) => avatar.Character.Get<GuideState>().Now is null;

    /// <summary>Shows a player who has gone too far away the way back to the boss.</summary>
    static void Guide(Avatar avatar, Told told, Creature foe)
    {
        double distance = foe.Position.DistanceTo(avatar.Position);
        if (told.Strays ? distance >= Near : distance <= Astray)
            return;
        told.Strays = !told.Strays;
        sn_guide way = told.Strays ? new() { Quest_text_id = GoUp, Gimmick = LightAt(foe) } : new() { Quest_text_id = KeepLight, Gimmick = new() };
        // The boss hasn't been hit yet, so the client shows again how to attack.
        if (!told.Strays && foe.Hp == foe.MaxHp)
            way.Tutorial_guide = "tutorial03";
        Tell(avatar, way);
    }

    /// <summary>Returns the buttons that the client shows in this part of the prologue.</summary>
    static GuideButtons Controls(bool attack = false, bool step = false, bool skills = false) =>
        new() { Dpad = true, Attack = attack, Dodge = step, Skill_active = skills, Skill_relateactive = skills, Skill_speical = skills };

    static GuideGimmick LightAt(Creature foe) => new() { Create = true, X = foe.Position.X, Y = foe.Position.Y, Z = foe.Position.Z };

    static void Tell(Avatar avatar, sn_guide message)
    {
        // Sets the current tutorial, so that it isn't shown again after the prologue.
        if (message.Tutorial_guide is { } lesson)
            avatar.Character.Get<GuideState>().Now = lesson.Length > 0 ? lesson : null;
        // While the player reads, only the control of the tutorial works, so the boss waits until the character moves or acts.
        if (message.Tutorial_guide is { Length: > 0 })
            avatar.BeginDialogue(isKnown: true, avatar.Zone.Now);
        if (message.Reset_cooltime)
            avatar.Limits.ClearCoolTimes();
        avatar.Player.Send(message);
    }

    /// <summary>Ends the prologue when its boss is defeated.</summary>
    internal void Finish(Avatar avatar, quest_data row)
    {
        if (row != m_row || !IsHere(avatar) || m_told.GetValueOrDefault(avatar.Character.Id) is not { IsOver: false } told)
            return;
        told.IsOver = true;
        // A fast player may not have seen all tutorials of the prologue; they still count as completed.
        avatar.Character.Get<GuideState>().Steps.UnionWith(Guides.PrologueGuides);
        Tell(avatar, new() { Local_dialogue_group = Over, Tutorial_guide = "", Target_camera_instant_id = 0, Hide_guide_effect = true });
        server.Scheduler.After(s_lastWords - s_card, () => Tell(avatar, new() { Cutscene = TitleEnd, Pause = true }));
        server.Scheduler.After(s_lastWords, () => GoHome(avatar));
    }

    /// <summary>Ends the prologue early at the player's wish.</summary>
    internal void Skip(Avatar avatar)
    {
        if (!IsHere(avatar))
            return;
        if (m_told.GetValueOrDefault(avatar.Character.Id) is { } told)
            told.IsOver = true;
        server.ReportDeed(avatar, m_row!.Objective_type1, m_row.Objective_meta_id1, m_row.Objective_count1);
        GoHome(avatar);
    }

    void GoHome(Avatar avatar)
    {
        if (avatar.Player.Avatar != avatar)
            return;
        zone_data town = server.Data.Rows<zone_data>().Values.First(zone => zone.Type == AreaType_e.Town);
        Travel.Send(avatar, town.Meta_id, StartPosition.Of(town));
    }
}
