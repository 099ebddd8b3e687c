using ardo_define_guild;

namespace Ardo.Content;

/// <summary>Practice with somebody from town: nothing is counted.</summary>
public sealed class ColosseumBotDualPvpProcessor : ColosseumDualPvpProcessor
{
    protected override GuildWarType_e Type => GuildWarType_e.Bot_Dualmatch;
}
