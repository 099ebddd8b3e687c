using ardo_define_guild;

namespace Ardo.Content;

/// <summary>Runs a practice duel against a bot. The duel doesn't count for the player's record.</summary>
public sealed class ColosseumBotDualPvpProcessor : ColosseumDualPvpProcessor
{
    protected override GuildWarType_e Type => GuildWarType_e.Bot_Dualmatch;
}
