using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Wire;
using abilitygroup_meta;
using ardo_define;
using character_meta;
using skill_meta;
using zone_meta;

namespace Ardo.Tests;

/// <summary>A duel between two bots of the same difficulty, with the equal stats of the colosseum.</summary>
sealed class ClassDuel : Run
{
    const int Ring = 21606101, Level = 30;

    /// <summary>In metres.</summary>
    const double Distance = 10;

    static readonly TimeSpan s_longest = TimeSpan.FromMinutes(2), s_longestDelay = TimeSpan.FromSeconds(0.5);

    readonly List<(Avatar Avatar, JobType_e Job)> m_two = [];

    /// <param name="hasSpecialSkills">
    /// Whether special skills are ready at the beginning, as in a duel in the field. In the colosseum they begin with their cool-down.
    /// </param>
    public ClassDuel(GameServer server, JobType_e one, JobType_e other, BotDifficulty botDifficulty, bool hasSpecialSkills)
        : base(server, server.Data.Find<zone_data>(Ring)!, [])
    {
        Spawn(one, botDifficulty, hasSpecialSkills);
        Spawn(other, botDifficulty, hasSpecialSkills);
    }

    /// <summary>The class that has won; null after a draw.</summary>
    public JobType_e? Winner { get; private set; }

    public TimeSpan Time { get; private set; } = s_longest;

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step == Event_Zone_Step_e.Started ? s_longest : TimeSpan.Zero;

    protected override void Tell(IEnumerable<Avatar> whom) { }

    protected override void Finish() { }

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        if (Winner is not null || unit is not Avatar)
            return;
        (Winner, Time) = (m_two.Find(one => one.Avatar != unit).Job, Passed);
        Server.Scheduler.After(TimeSpan.Zero, End);
    }

    void Spawn(JobType_e job, BotDifficulty botDifficulty, bool hasSpecialSkills)
    {
        int side = m_two.Count + 1;
        BotSpawner botSpawner = Server.Get<BotSpawner>();
        Character who = botSpawner.AvailableFor(Level, []).First(who => Server.Data.Find<character_data>(who.MetaId)?.JobType == job);
        // A bot's difficulty depends on its ID.
        who.Id = (3 * side) + (int)botDifficulty;
        Bot bot = botSpawner.Spawn(who, Zone, new((side - 1.5) * Distance, 0, 0, 0), TeamId.Side(side));
        // Bots that begin at the same moment stay in step with each other, and the order in which the server moves them decides nearly all duels.
        bot.NextThought = Server.Now + (s_longestDelay * Server.Random.NextDouble());
        Avatar avatar = bot.Avatar;
        avatar.EqualizedStats = Server.Data.Find<abilitygroup_data>(Server.Data.Config.Fair.Of(job).Measure);
        Stats.Recalculate(avatar, Server.Data);
        avatar.Hp = avatar.MaxHp;
        foreach (skill_data skill in who.Skills.Select(skill => Server.Data.Find<skill_data>(skill.MetaId)).OfType<skill_data>())
        {
            if (skill.SkillType == SkillType_e.Special && !hasSpecialSkills)
                avatar.Ready[skill.Meta_id] = Server.Now.AddMilliseconds(skill.CoolTime);
        }
        m_two.Add((avatar, job));
    }
}
