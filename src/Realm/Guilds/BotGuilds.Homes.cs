namespace Ardo.Realm.Guilds;

public sealed partial class BotGuilds
{
    /// <summary>The guilds of bots, which are identified by name. The first bot of each list is the master.</summary>
    static readonly Home[] s_homes =
    [
        new("Nightcaps", 6, 16, "Earlyrisers", "Asleep by nine. Unbeaten by ten.", "Saffron", "Wilmot", "Juno"),
        new("Leftboots", 5, 11, "Latecomers", "Each of us has lost something.", "Bodkin", "Rowan", "Clover"),
        new("Soupspoons", 4, 9, "Latecomers", "We come to fight and stay for the soup.", "Ottilie", "Greta", "Pasco"),
        new("Ferrymice", 3, 14, "Earlyrisers", "On time, within reason.", "Merle", "Nettle"),
    ];

    sealed record Home(string Name, int Level, int Sign, string Alliance, string Says, params string[] People);
}
