using Ardo.Realm.Bots;
using ardo_msg_area;
using ardo_msg_social;
using character_meta;

namespace Ardo.Realm.Social;

/// <summary>Searches for characters, online or offline, and returns the data that other players can see.</summary>
public sealed class CharacterDirectory(GameServer server) : IFeature
{
    const int MostFound = 100, MostNear = 20, MostAtOnce = 20;

    // Combat power of offline characters by ID. It is cached, since it can't change while they are offline, and calculating it means loading the inventory.
    readonly RollbackDictionary<long, int> m_power = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_search_character>(Search);
        // The cached value is outdated once the character has been played again.
        server.Arrived += avatar => m_power.Remove(avatar.Character.Id);
    }

    /// <summary>Returns an ID that is the same for all characters of one player: the account's ID. For a bot it is the character's own ID.</summary>
    internal static long PersonOf(Character character) => character.Account is { } account && !BotCharacters.IsBot(character) ? account.Id : character.Id;

    /// <summary>
    /// Returns the character whom a request names by a unit in the player's zone, or by the character's ID if the unit is 0. The character of a unit is looked
    /// up again, because bots have only a copy in the world.
    /// </summary>
    internal Character? Find(Player player, int unit, long id) =>
        server.Accounts.FindCharacter(unit == 0 ? id : (player.Avatar?.Zone.Find(unit) as Avatar)?.Character.Id ?? 0);

    public bool IsOnline(Character character) => server.PlayerOf(character) is not null || server.Get<BotCharacters>().IsOnline(character);

    /// <summary>Returns the combat power of a character, online or offline.</summary>
    public int PowerOf(Character character)
    {
        if (server.PlayerOf(character) is not null)
            return Stats.Power(character, server.Data);
        if (!m_power.TryGetValue(character.Id, out int power))
            m_power[character.Id] = power = Stats.Power(character, server.Data);
        return power;
    }

    /// <summary>Returns the row ID of the unit that others see for this character.</summary>
    public int UnitOf(Character character) => server.Data.Find<character_data>(character.MetaId)?.Unit_meta_id ?? 0;

    public social_info About(Character character)
    {
        Guilds.GuildTag guild = server.Get<Guilds.GuildTags>().Of(character);
        return new()
        {
            Pc_db_id = character.Id, Name = character.Name, Level = (short)character.Level, Unit_meta_id = UnitOf(character), Cp = PowerOf(character),
            Status = IsOnline(character) ? social_status.online : social_status.offline, Last_login_date = LastSeen(character).Ticks,
            Guild_db_id = guild.Id, Guild_name = guild.Name, Guild_emblem = guild.Emblem, Guild_level = (short)guild.Level,
        };
    }

    /// <summary>
    /// Returns characters to suggest as friends: those whose name matches, or any characters if no name is given. Online characters and those of a similar
    /// level come first.
    /// </summary>
    public IEnumerable<Character> Near(Character character, string name)
    {
        IEnumerable<Character> others = name.Length > 0
            ? Called(name).Select(server.Accounts.FindCharacter).OfType<Character>()
            : server.Get<BotCharacters>().All.Concat(server.Accounts.Newest(MostFound).Select(server.Accounts.FindCharacter).OfType<Character>()).Distinct();
        return others.Where(other => other.Account != character.Account && other.DeleteRequestDate == 0)
            .OrderByDescending(IsOnline).ThenBy(other => Math.Abs(other.Level - character.Level)).Take(MostNear);
    }

    /// <summary>Whether the search text is part of the character's name, or its friend code, which is the character's ID.</summary>
    internal static bool IsCalled(Character character, string name) =>
        character.Name.Contains(name, StringComparison.OrdinalIgnoreCase) || (long.TryParse(name, out long code) && code == character.Id);

    /// <summary>Returns the IDs of the characters that a search finds, in any order.</summary>
    IEnumerable<long> Called(string name)
    {
        IReadOnlyList<long> named = server.Accounts.FindNames(name, MostFound);
        return long.TryParse(name, out long code) && server.Accounts.FindCharacter(code) is not null ? named.Prepend(code).Distinct() : named;
    }

    internal DateTime LastSeen(Character character)
    {
        // All online characters get the same time, rounded to the minute. This way, lists that are sorted by this time keep their order.
        if (IsOnline(character))
            return new(server.Now.Ticks / TimeSpan.TicksPerMinute * TimeSpan.TicksPerMinute, DateTimeKind.Utc);
        if (BotCharacters.IsBot(character))
            return server.Get<BotCharacters>().LastOnline(character);
        return LastPlayed(character) ?? server.Now;
    }

    /// <summary>Returns when a character was last in the world; null if it never was.</summary>
    public static DateTime? LastPlayed(Character character)
    {
        // The logout date is missing if the server was shut down together with the player's client. Then the last saved play time counts.
        DateTime heard = character.Get<Commerce.PlayTimeState>().Seen, left = character.LogoutDate ?? heard;
        return left == default ? null : left > heard ? left : heard;
    }

    void Search(Player player, cq_search_character request)
    {
        string name = request.Search_character_name?.Trim() ?? "";
        IReadOnlyList<long> found = name.Length == 0 ? [] : [.. Called(name).Where(id => id != player.Session!.Character!.Id)];
        player.Send(new sa_search_character
        {
            Total_count = found.Count,
            Search_character_infos =
            [
                .. found.Skip(Math.Max(0, request.Start_index)).Take(Math.Clamp(request.Count, 0, MostAtOnce))
                    .Select(server.Accounts.FindCharacter).OfType<Character>().Select(Found),
            ],
        });
    }

    SearchCharacterInfo Found(Character character)
    {
        Guilds.GuildTag guild = server.Get<Guilds.GuildTags>().Of(character);
        return new()
        {
            Pc_db_id = character.Id, Pc_name = character.Name, Pc_level = (short)character.Level, Pc_meta_id = character.MetaId, Pc_cp = PowerOf(character),
            Is_online = IsOnline(character), Guild_db_id = guild.Id, Guild_name = guild.Name, Guild_emblem = guild.Emblem,
        };
    }
}
