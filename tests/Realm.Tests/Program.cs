using Ardo.Tests;

// Tests run this program themselves, for a realm that they may kill.
if (args is [HandTurmoil.Serve, var folder])
    HandTurmoil.Run(folder);

if (args is [AuctionTurmoil.Serve, var auction])
    AuctionTurmoil.Run(auction);

if (args is [GuildTurmoil.Serve, var guilds])
    GuildTurmoil.Run(guilds);

if (args is [AuctionTurmoil.ServeTraders, var traders])
    AuctionTraders.Run(traders);
