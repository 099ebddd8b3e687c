using Ardo.Realm.Social;
using guildwar_meta;
using money_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Hands out the rewards of a guild battle to the members, depending on how long they were present.</summary>
public sealed class GuildBattleRewards(GameServer server) : IFeature
{
    const int WinnersStamps = 10, LosersStamps = 4;

    /// <summary>
    /// Returns the row ID of the item reward for the winning or the losing side; 0 for none. Only characters who get the full reward get these items.
    /// </summary>
    internal static int ThingsFor(guildwar_data row, bool wins) => wins ? row.Winner_team_reward_meta_id : row.Loser_team_reward_meta_id;

    /// <param name="guildBattle">The battle.</param>
    /// <param name="guild">The guild whose members are rewarded.</param>
    /// <param name="wins">Whether the guild has won.</param>
    /// <param name="points">The guild points for full participation.</param>
    /// <param name="contribution">The guild contribution for full participation.</param>
    /// <param name="things">The item reward; 0 for none.</param>
    internal void Pay(GuildBattle guildBattle, Guild guild, bool wins, int points, int contribution, int things)
    {
        // A player who has taken part with several characters is only rewarded for the one that was present longest.
        foreach (Character character in guildBattle.Fighters.Select(server.Accounts.FindCharacter).OfType<Character>().GroupBy(CharacterDirectory.PersonOf)
            .Select(own => own.MaxBy(one => guildBattle.Of(one.Id).There)!).ToList())
        {
            GuildMember? member = guild.Find(character.Id);
            BattleContribution battleContribution = guildBattle.Of(character.Id);
            // Battles saved by older versions lack the participation. Count it as complete.
            if (battleContribution.Guild == 0 && member is not null)
                (battleContribution.Guild, battleContribution.There) = (guild.Id, guildBattle.Fought);
            if (battleContribution.Guild != guild.Id)
                continue;
            Pay(character, guild, member, battleContribution, guildBattle.PartOf(battleContribution), points, contribution);
            if (guildBattle.HasAll(battleContribution))
                RolledReward.Roll(character, server, things).Send(character, server, GuildMail.Spoils);
        }
        guild.Stamps += wins ? WinnersStamps : LosersStamps;
    }

    void Pay(Character character, Guild guild, GuildMember? member, BattleContribution battleContribution, double part, int points, int contribution)
    {
        (battleContribution.Points, battleContribution.Contribution) = ((int)Math.Ceiling(points * part), member is null ? 0
            : (int)Math.Ceiling(contribution * part));
        if (member is null)
        {
            // The character has left the guild since the battle, so only the guild points are sent, by mail.
            server.Mail.Send(character,
                new() { FormId = GuildMail.Parted, Content = guild.Name, Rewards = [new(RewardType_e.guild_point, battleContribution.Points)] });
            return;
        }
        server.Get<GuildTreasury>().Contribute(guild, member, battleContribution.Contribution);
        server.Wallet.Earn(character, money_type_e.guild_point, battleContribution.Points);
    }
}
