using Ardo.Realm.Bots;
using Ardo.Realm.Rules;
using ardo_define;

namespace Ardo.Tests;

/// <summary>Lets bots of every two classes fight duels, to find out whether a class has an advantage among players.</summary>
sealed class ClassDuels(GameData data, int seed) : WorldHost(new RealmHost(settings => settings with { Data = data, Seed = seed }))
{
    public static IReadOnlyList<JobType_e> Classes { get; } =
        [JobType_e.Warrior, JobType_e.Archer, JobType_e.Cleric, JobType_e.Sorceress, JobType_e.Assassin];

    public static IEnumerable<(JobType_e One, JobType_e Other)> Pairs =>
        Classes.SelectMany((one, i) => Classes.Skip(i + 1).Select(other => (one, other)));

    /// <param name="number">The duels of each pair. Multiples of 12 contain all combinations of sides, difficulties and special skills equally often.</param>
    public ClassWins Fight(int number)
    {
        ClassWins wins = new();
        foreach ((JobType_e one, JobType_e other) in Pairs)
        {
            List<ClassDuel> duels = [];
            Game.Do(() =>
            {
                for (int i = 0; i < number; i++)
                {
                    (JobType_e first, JobType_e second) = i % 2 == 0 ? (one, other) : (other, one);
                    duels.Add(new(Game, first, second, (BotDifficulty)(i / 2 % 3), hasSpecialSkills: i / 6 % 2 == 0));
                }
            });
            while (duels.Exists(duel => duel.Step != Event_Zone_Step_e.Ended))
                Pass(1);
            wins.Add(one, other, duels);
        }
        return wins;
    }
}
