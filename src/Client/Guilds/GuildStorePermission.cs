/*
 * Answers permission questions by asking GuildManager; MayBuy can also show the player a message.
 */
using Ardo.Commerce;
using ardo_define_guild;

namespace Ardo.Guilds;

sealed class GuildStorePermission : IGuildStorePermission
{
    public bool Has(GuildMemberGrade_e grade) => GuildManager.Instance.CheckPermission(grade);

    public bool MayBuy() => GuildManager.CheckWaitAndShowMessage();
}
