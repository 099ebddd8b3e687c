namespace Ardo.World;

/// <summary>The alliances between the guilds in a territory battle.</summary>
public interface ITerritoryAlliances : IFeatureService
{
    /// <summary>Whether the guilds with these team ids are allied.</summary>
    bool IsTerritoryAllience(long myTeamId, long otherTeamId);
}
