using Ardo.Realm.Social;
using guildwar_meta;
using money_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Pays the people of a guild for a fight, each for as long as he was there.</summary>
public sealed class WarPay(GameServer server) : IFeature
{
    const int WinnersStamps = 10, LosersStamps = 4;

    public void Register(Handlers handlers)
    {
        // The fights say when they are over.
    }

    /// <summary>The reward in things for one side, which whoever has the whole pay gets, too; 0 for none.</summary>
    internal static int ThingsFor(guildwar_data row, bool wins) => wins ? row.Winner_team_reward_meta_id : row.Loser_team_reward_meta_id;

    /// <param name="fight">What was fought.</param>
    /// <param name="guild">One of its sides.</param>
    /// <param name="wins">Whether it has won.</param>
    /// <param name="points">What whoever was there all the time has of it.</param>
    /// <param name="contribution">What he has done for his guild with it.</param>
    /// <param name="things">The reward in things.</param>
    internal void Pay(Fight fight, Guild guild, bool wins, int points, int contribution, int things)
    {
        // A person with several characters there is paid once, for the one that was there longest.
        foreach (Character character in fight.Fighters.Select(server.Accounts.FindCharacter).OfType<Character>().GroupBy(People.PersonOf)
            .Select(own => own.MaxBy(one => fight.Of(one.Id).There)!).ToList())
        {
            GuildMember? member = guild.Find(character.Id);
            Service service = fight.Of(character.Id);
            // Older fights didn't keep it.
            if (service.Guild == 0 && member is not null)
                (service.Guild, service.There) = (guild.Id, fight.Fought);
            if (service.Guild != guild.Id)
                continue;
            Pay(character, guild, member, service, fight.PartOf(service), points, contribution);
            if (fight.HasAll(service))
                Prize.Roll(character, server.Data, things).Send(character, server, GuildPost.Spoils);
        }
        guild.Stamps += wins ? WinnersStamps : LosersStamps;
    }

    void Pay(Character character, Guild guild, GuildMember? member, Service service, double part, int points, int contribution)
    {
        (service.Points, service.Contribution) = ((int)Math.Ceiling(points * part), member is null ? 0 : (int)Math.Ceiling(contribution * part));
        if (member is null)
        {
            // He has earned it, and belongs to them no more.
            server.Mail.Send(character, new() { FormId = GuildPost.Parted, Content = guild.Name, Rewards = [new(RewardType_e.guild_point, service.Points)] });
            return;
        }
        server.Get<GuildChest>().Contribute(guild, member, service.Contribution);
        server.Purse.Earn(character, money_type_e.guild_point, service.Points);
    }
}
