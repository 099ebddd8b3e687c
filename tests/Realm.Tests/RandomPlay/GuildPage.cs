using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define_guild;

namespace Ardo.Tests;

/// <summary>A part of the screen that is about the player's guild.</summary>
abstract class GuildPage(RandomPlayer player) : ScreenPart(player)
{
    protected GuildScreen Own => Player.Part<GuildScreen>();

    /// <summary>Whether the screen shows the player as the guild's master.</summary>
    protected bool IsMaster => Own.Self is { } self && GuildGrades.IsMaster(self.Grade);

    /// <summary>Requests what the client requests as soon as it knows the player's guild.</summary>
    public virtual void Join(long guild)
    {
    }

    /// <summary>Called after the client has received the guild's data.</summary>
    public virtual void Renew(GuildInfo guild)
    {
    }

    /// <summary>Drops the data of the player's former guild.</summary>
    public virtual void Forget()
    {
    }

    // After a reconnect, an open page keeps its old content until the player opens it again.
    public override void Reconnect() => Leave();

    public sealed override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        Own.Info is { } info && Play.Game.Get<GuildRegistry>().Of(character) is { } guild && guild.Id == info.Db_id
            ? Compare(guild, guild.Find(character.Id)!, avatar) : [];

    protected abstract IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar);
}
