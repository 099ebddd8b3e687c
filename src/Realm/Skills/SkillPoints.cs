using character_meta;
using money_meta;

namespace Ardo.Realm.Skills;

/// <summary>
/// Gives characters skill points for each new level. They are for weapon skills, and from a certain level on also for the skills of both roles.
/// </summary>
public sealed class SkillPoints(GameServer server) : IFeature
{
    /// <summary>Points for weapon skills that each level gives.</summary>
    public const int ForWeapons = 3;

    const int ForRoles = 1, RolesBegin = 10;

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
        (int before, int now) = (book.PaidLevel, character.Level);
        if (now <= before)
            return;
        book.PaidLevel = now;
        server.Wallet.Earn(character, money_type_e.skillpoint_basic, ForWeapons * (now - before));
        int levels = now - Math.Max(before, RolesBegin - 1);
        if (levels <= 0 || server.Data.Find<character_data>(character.MetaId) is not { } kind)
            return;
        foreach (Role_e role in new[] { kind.Role1, kind.Role2 }.Where(s_moneys.ContainsKey).Distinct())
            server.Wallet.Earn(character, s_moneys[role], ForRoles * levels);
    }
}
