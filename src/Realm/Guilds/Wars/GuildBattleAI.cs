using Ardo.Realm.Bots;

namespace Ardo.Realm.Guilds;

/// <summary>The behaviour of bots in guild battles: they fight opponents nearby. If there are none, they move to their team's current goal.</summary>
sealed class GuildBattleAI(GameServer server, Func<Avatar, Position?> goal, Func<Unit, bool> isAtPeace) : IBotAI
{
    const double Near = 14, There = 2;

    static readonly TimeSpan s_thought = TimeSpan.FromMilliseconds(400);

    readonly CombatAI m_combatAI = new(server, isAtPeace);

    public TimeSpan Think(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        if (avatar.IsDead || avatar.IsStunned || avatar.Zone.Near(avatar.Position, Near)
            .Any(unit => !unit.IsDead && avatar.IsEnemy(unit) && !isAtPeace(unit) && avatar.Zone.Ground?.IsClear(avatar.Position, unit.Position) != false))
            return m_combatAI.Think(bot);
        if (goal(avatar) is { } position && position.DistanceTo(avatar.Position) > There)
            bot.WalkTo(position);
        return s_thought;
    }
}
