using Ardo.Tests;

// Some tests start this program as a server that they can kill.
if (args is [TradeCrashSimulation.Serve, var folder])
    TradeCrashSimulation.Run(folder);

if (args is [AuctionCrashSimulation.Serve, var auction])
    AuctionCrashSimulation.Run(auction);

if (args is [GuildCrashSimulation.Serve, var guilds])
    GuildCrashSimulation.Run(guilds);

if (args is [AuctionCrashSimulation.ServeTraders, var traders])
    AuctionTraders.Run(traders);

// Plays the areas without the game's own client. Starts sooner than the benchmarks, which play all areas.
if (args is ["random", .. var game])
    return RandomGames.Run(game);

return 0;
