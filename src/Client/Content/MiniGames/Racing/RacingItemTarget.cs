namespace Ardo.Content;

/// <summary>Chooses the target of a thrown item among the racers ahead.</summary>
public static class RacingItemTarget
{
    const int TRIES = 3;

    /// <summary>Returns the instance id of the target; 0 if nobody is ahead.</summary>
    /// <param name="racers">All racers, sorted by rank.</param>
    /// <param name="rank">The attacker's rank.</param>
    /// <param name="weights">The probability of each rank, as a weight.</param>
    /// <param name="random">The source of random numbers.</param>
    public static int Draw(IReadOnlyList<RacingUserData> racers, int rank, IReadOnlyList<int> weights, Random random)
    {
        int ahead = Math.Min(rank - 1, racers.Count);
        if (ahead < 1) return 0;
        int sum = Math.Max(1, weights.Take(ahead).Sum());
        if (racers.All(racer => racer.IsTarget)) return Pick();
        for (int i = 0; i < TRIES; i++)
        {
            int found = Pick();
            if (racers.FirstOrDefault(racer => racer.GetInstancID == found) is { IsTarget: false }) return found;
        }
        return racers[ahead - 1].GetInstancID;

        int Pick()
        {
            int roll = random.Next(Math.Max(1, Enumerable.Range(0, ahead).Sum(Weight)));
            for (int i = 0; i < ahead; i++)
                if ((roll -= Weight(i)) < 0) return racers[i].GetInstancID;
            return racers[ahead - 1].GetInstancID;
        }

        // The weight of a rank, in percent of the summed weights of all racers ahead.
        int Weight(int place) => place < weights.Count ? weights[place] * 100 / sum : 0;
    }
}
