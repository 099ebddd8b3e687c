using Ardo.Realm.Social;
using guildwar_meta;
using money_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Pays the people of a guild for a fight, each for as long as he was there.</summary>
public sealed class GuildBattleRewards(GameServer server) : IFeature
{
    const int WinnersStamps = 10, LosersStamps = 4;

    public void Register(RequestHandlers handlers)
    {
        // The fights say when they are over.
    }

    /// <summary>The reward in things for one side, which whoever has the whole pay gets, too; 0 for none.</summary>
    internal static int ThingsFor(guildwar_data row, bool wins) => wins ? row.Winner_team_reward_meta_id : row.Loser_team_reward_meta_id;

    /// <param name="guildBattle">What was fought.</param>
    /// <param name="guild">One of its sides.</param>
    /// <param name="wins">Whether it has won.</param>
    /// <param name="points">What whoever was there all the time has of it.</param>
    /// <param name="contribution">What he has done for his guild with it.</param>
    /// <param name="things">The reward in things.</param>
    internal void Pay(GuildBattle guildBattle, Guild guild, bool wins, int points, int contribution, int things)
    {
        // A person with several characters there is paid once, for the one that was there longest.
        foreach (Character character in guildBattle.Fighters.Select(server.Accounts.FindCharacter).OfType<Character>().GroupBy(CharacterDirectory.PersonOf)
            .Select(own => own.MaxBy(one => guildBattle.Of(one.Id).There)!).ToList())
        {
            GuildMember? member = guild.Find(character.Id);
            BattleContribution battleContribution = guildBattle.Of(character.Id);
            // Older fights didn't keep it.
            if (battleContribution.Guild == 0 && member is not null)
                (battleContribution.Guild, battleContribution.There) = (guild.Id, guildBattle.Fought);
            if (battleContribution.Guild != guild.Id)
                continue;
            Pay(character, guild, member, battleContribution, guildBattle.PartOf(battleContribution), points, contribution);
            if (guildBattle.HasAll(battleContribution))
                RolledReward.Roll(character, server.Data, things).Send(character, server, GuildMail.Spoils);
        }
        guild.Stamps += wins ? WinnersStamps : LosersStamps;
    }

    void Pay(Character character, Guild guild, GuildMember? member, BattleContribution battleContribution, double part, int points, int contribution)
    {
        (battleContribution.Points, battleContribution.Contribution) = ((int)Math.Ceiling(points * part), member is null ? 0
            : (int)Math.Ceiling(contribution * part));
        if (member is null)
        {
            // He has earned it, and belongs to them no more.
            server.Mail.Send(character,
                new() { FormId = GuildMail.Parted, Content = guild.Name, Rewards = [new(RewardType_e.guild_point, battleContribution.Points)] });
            return;
        }
        server.Get<GuildTreasury>().Contribute(guild, member, battleContribution.Contribution);
        server.Wallet.Earn(character, money_type_e.guild_point, battleContribution.Points);
    }
}
