using character_meta;
using money_meta;

namespace Ardo.Realm.Skills;

/// <summary>
/// Gives characters skill points for new levels: for weapon skills up to a certain level, and from another level on for the skills of both roles.
/// </summary>
public sealed class SkillPoints(GameServer server) : IFeature
{
    /// <summary>Points for weapon skills that each level gives, up to <see cref="WeaponsEnd"/>.</summary>
    public const int ForWeapons = 3;

    /// <summary>The last level that gives points for weapon skills. All weapon skills together cost 128 points.</summary>
    internal const int WeaponsEnd = 44;

    /// <summary>
    /// From the level RolesBegin, each level gives a point for each role. SecondBegins and every third level after it give two. Up to level 60 these are 57
    /// points, as many as all skills of a role cost.
    /// </summary>
    internal const int RolesBegin = 10;

    const int SecondBegins = 45, SecondEvery = 3;

    static readonly Dictionary<Role_e, money_type_e> s_moneys = new()
    {
        [Role_e.Tanker] = money_type_e.skillpoint_defense, [Role_e.Dealer] = money_type_e.skillpoint_attack,
        [Role_e.Supporter] = money_type_e.skillpoint_support,
    };

    public void Register(RequestHandlers handlers)
    {
        server.Arrived += Give;
        server.DeedReported += (avatar, deed, _, _) =>
        {
            if (deed == QuestCategory_e.LevelUp)
                Give(avatar);
        };
    }

    void Give(Avatar avatar)
    {
        Character character = avatar.Character;
        SkillState book = character.Get<SkillState>();
        (int before, int now) = (book.PaidLevel, Math.Max(book.PaidLevel, character.Level));
        // Counted separately, since characters of an older version have reached these levels without a second point.
        int second = now < SecondBegins ? 0 : 1 + ((now - SecondBegins) / SecondEvery) - book.SecondPoints;
        if (now == before && second == 0)
            return;
        book.PaidLevel = now;
        book.SecondPoints += second;
        int forWeapons = ForWeapons * (Math.Min(now, WeaponsEnd) - Math.Min(before, WeaponsEnd));
        if (forWeapons > 0)
            server.Wallet.Earn(character, money_type_e.skillpoint_basic, forWeapons);
        int forRoles = Math.Max(0, now - Math.Max(before, RolesBegin - 1)) + second;
        if (forRoles == 0 || server.Data.Find<character_data>(character.MetaId) is not { } kind)
            return;
        foreach (Role_e role in new[] { kind.Role1, kind.Role2 }.Where(s_moneys.ContainsKey).Distinct())
            server.Wallet.Earn(character, s_moneys[role], forRoles);
    }
}
