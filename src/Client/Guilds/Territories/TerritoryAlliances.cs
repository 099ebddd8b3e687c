using Ardo.World;

namespace Ardo.Guilds;

sealed class TerritoryAlliances : ITerritoryAlliances
{
    public bool IsTerritoryAllience(long myTeamId, long otherTeamId) => GuildManager.Instance.IsTerritoryAllience(myTeamId, otherTeamId);
}
