using ardo_define_guild;

namespace Ardo.Commerce;

/// <summary>Tells whether the player may buy products of the guild's shop.</summary>
public interface IGuildStorePermission : IFeatureService
{
    /// <summary>Whether the player has at least this grade in the guild. Some products are only for its master or deputies.</summary>
    bool Has(GuildMemberGrade_e grade);

    /// <summary>Returns whether the player has been in the guild for long enough. If not, he gets a message.</summary>
    bool MayBuy();
}
