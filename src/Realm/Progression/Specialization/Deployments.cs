using Ardo.Realm.Bots;
using Ardo.Realm.Social;
using ardo_msg_social;
using ardo_msg_specialization;
using specialdeploy_meta;

namespace Ardo.Realm.Progression;

/// <summary>
/// A character can deploy friends, and members of its own guild or an allied one, in up to eight slots. A deployed friend's level rises with each day on which
/// the friend was online, and falls after a week of absence. Every day the character gets as many points as the sum of the levels.
/// </summary>
public sealed class Deployments(GameServer server) : IFeature
{
    /// <summary>
    /// Number of days that a friend may be absent before the level falls. Also the maximum number of past days that are counted when the player returns.
    /// </summary>
    const int Week = 7;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_specialization_deploy_list>((player, _) => Report(player));
        handlers.On<cq_specialization_deploy_unlock>(Open);
        handlers.On<cq_specialization_deploy_add>(Invite);
        handlers.On<cq_specialization_deploy_del>(Dismiss);
        handlers.On<cq_specialization_deploy_simpleinfo>(Describe);
    }

    /// <summary>Returns the row of a slot; null if there is no such slot.</summary>
    specialdeploy_data? RowOf(int place) =>
        place > 0 && server.Data.Find<specialdeploy_data>(server.Data.Config.specialization.specialization_level_metaid + place) is { } row
            && row.Slot_num == place ? row : null;

    IEnumerable<int> Places => server.Data.Rows<specialdeploy_data>().Values.Select(row => row.Slot_num).Where(place => RowOf(place) is not null);

    void Report(Player player)
    {
        Character character = player.Session!.Character!;
        DeploymentState own = character.Get<DeploymentState>();
        bool changed = CountDays(character, own);
        player.Send(new sa_specialization_deploy_list
        {
            Deploy_lists = Places.ToDictionary(place => place, place => InfoOf(own.Places.GetValueOrDefault(place))), Deploy_point = own.Points,
            Before_deploy_point = own.Before,
        });
        if (changed)
            Renew(player);
    }

    /// <summary>Updates levels and points for the days since the last update. Returns false if no new day has begun.</summary>
    bool CountDays(Character character, DeploymentState own)
    {
        DateTime today = server.Calendar.Today;
        int days = own.Counted == default ? 0 : (int)Math.Round((today - own.Counted).TotalDays);
        if (own.Counted != default && days < 1)
            return false;
        (own.Counted, own.Before) = (today, own.Points);
        foreach ((int place, DeployedFriend deployedFriend) in own.Places.ToArray())
        {
            // Characters who are no longer friends, and in no connected guild either, are removed on the next day. Deleted characters stay until the player
            // removes them.
            if (server.Accounts.FindCharacter(deployedFriend.Id) is not null && CompanionOf(character, deployedFriend.Id) is null)
            {
                own.Places[place] = new();
                continue;
            }
            int before = deployedFriend.Level;
            if (CompanionOf(character, deployedFriend.Id) is { } friend)
                own.Points += Spend(deployedFriend, friend, today, Math.Min(days, Week), RowOf(place)?.Level_data_list?.Max(step => step.Level) ?? 0);
            deployedFriend.Change = deployedFriend.Level - before;
        }
        return true;
    }

    /// <summary>Updates a friend's level for a number of days, the last of which was yesterday. Returns the points that these days bring.</summary>
    int Spend(DeployedFriend deployedFriend, Character friend, DateTime today, int days, int most)
    {
        int points = 0;
        DateTime seen = server.Get<CharacterDirectory>().LastSeen(friend);
        // A player's absence is measured by the days on which any character of the account was played. Bots have no such days, only the time when they were
        // last seen.
        List<DateTime> played = BotCharacters.IsBot(friend) ? []
            : [.. friend.Account!.Characters.SelectMany(one => one.Get<Commerce.PlayTimeState>().Days).Order()];
        for (DateTime day = today.AddDays(-days); day < today; day = day.AddDays(1))
        {
            DateTime last = played.Count == 0 ? seen : played.FindLast(one => one < day.AddDays(1));
            if (last >= day)
                deployedFriend.Level = Math.Min(deployedFriend.Level + 1, most);
            else if (last != default && day - last > TimeSpan.FromDays(Week))
                deployedFriend.Level = Math.Max(deployedFriend.Level - 1, Math.Min(deployedFriend.Level, 1));
            points += deployedFriend.Level;
        }
        return points;
    }

    /// <summary>
    /// Returns the character with this ID if it can be deployed, otherwise null. It has to be on another account, and a friend or a member of the same guild or
    /// an allied one.
    /// </summary>
    Character? CompanionOf(Character character, long id) =>
        server.Accounts.FindCharacter(id) is { } other && other.Account != character.Account
            && (Friends.AreFriends(character, id) || server.Get<Guilds.AllianceRegistry>().AreTogether(character, other)) ? other : null;

    ardo_msg_define.deploy_info InfoOf(DeployedFriend? deployedFriend) => new()
    {
        Pc_db_id = deployedFriend?.Id ?? -1, Deploy_level = deployedFriend?.Level ?? 0, Level_variation = (short)(deployedFriend?.Change ?? 0),
        Unit_meta_id = deployedFriend is { Id: not 0 } && server.Accounts.FindCharacter(deployedFriend.Id) is { } character
            ? server.Get<CharacterDirectory>().UnitOf(character) : 0,
    };

    void Open(Player player, cq_specialization_deploy_unlock request)
    {
        Character character = player.Session!.Character!;
        DeploymentState own = character.Get<DeploymentState>();
        specialdeploy_data? row = RowOf(request.Slotno);
        ResultCode_e? problem = row is null || own.Places.ContainsKey(request.Slotno) ? ResultCode_e.INVALID_PARAMETER
            : character.Get<SpecializationState>().Light < row.Slot_open_level ? ResultCode_e.SPECIALIZATION_DEPLOY_INVALID_SLOT_OPEN_LEVEL
            : !server.Wallet.Pay(character, new Price(row.Cost_type, row.Cost)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (problem is { } reason)
        {
            player.Refuse<sa_specialization_deploy_unlock>(reason);
            return;
        }
        own.Places[request.Slotno] = new();
        player.Send(new sa_specialization_deploy_unlock { Slotno = request.Slotno });
    }

    /// <summary>Deploys a friend. If the player pays diamonds, the friend takes over the level of the replaced one.</summary>
    void Invite(Player player, cq_specialization_deploy_add request)
    {
        Character character = player.Session!.Character!;
        DeploymentState own = character.Get<DeploymentState>();
        DeployedFriend? before = own.Places.GetValueOrDefault(request.Slotno);
        bool keeps = request.Keep_level && before is { Id: not 0, Level: > 0 };
        ResultCode_e? problem = before is null ? ResultCode_e.SPECIALIZATION_DEPLOY_NOT_UNLOCK
            : CompanionOf(character, request.Pc_db_id) is null ? ResultCode_e.SPECIALIZATION_DEPLOY_NOT_RELATION
            : own.Places.Values.Any(deployedFriend => deployedFriend.Id == request.Pc_db_id) ? ResultCode_e.SPECIALIZATION_DEPLOY_OVERLAPPED
            : keeps && !server.Wallet.Pay(character, Price.Diamond(server.Data.Config.specialization.deploy_level_keepcost)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (problem is { } reason)
        {
            player.Refuse<sa_specialization_deploy_add>(reason);
            return;
        }
        DeployedFriend deployedFriend = own.Places[request.Slotno] = new() { Id = request.Pc_db_id, Level = keeps ? before!.Level : 0 };
        player.Send(new sa_specialization_deploy_add { Slotno = request.Slotno, Info = InfoOf(deployedFriend) });
        Renew(player);
    }

    void Dismiss(Player player, cq_specialization_deploy_del request)
    {
        Character character = player.Session!.Character!;
        if (character.Get<DeploymentState>().Places.GetValueOrDefault(request.Slotno) is { Id: not 0 } deployedFriend)
            Leave(character, deployedFriend.Id);
        else
            player.Refuse<sa_specialization_deploy_del>(ResultCode_e.SPECIALIZATION_DEPLOY_NOT_DEPLOY);
    }

    /// <summary>Removes a deployed friend after the friendship has ended, unless both are still connected by their guilds.</summary>
    internal void Part(Character character, long helper)
    {
        if (CompanionOf(character, helper) is null)
            Leave(character, helper);
    }

    void Leave(Character character, long helper)
    {
        DeploymentState own = character.Get<DeploymentState>();
        foreach (int place in own.Places.Where(known => known.Value.Id == helper).Select(known => known.Key).ToList())
        {
            own.Places[place] = new();
            if (server.PlayerOf(character) is not { } player)
                continue;
            player.Send(new sa_specialization_deploy_del { Slotno = place });
            Renew(player);
        }
    }

    void Describe(Player player, cq_specialization_deploy_simpleinfo request)
    {
        long id = player.Session!.Character!.Get<DeploymentState>().Places.GetValueOrDefault(request.Slotno)?.Id ?? 0;
        if (id == 0 || server.Accounts.FindCharacter(id) is not { } helper)
        {
            player.Refuse<sa_specialization_deploy_simpleinfo>(ResultCode_e.SPECIALIZATION_DEPLOY_NOT_DEPLOY);
            return;
        }
        social_info about = server.Get<CharacterDirectory>().About(helper);
        player.Send(new sa_specialization_deploy_simpleinfo
        {
            Info = new() { Pc_db_id = id, Level = about.Level, Name = about.Name, Guild_emblem = about.Guild_emblem, Guild_name = about.Guild_name },
        });
    }

    void Renew(Player player)
    {
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
