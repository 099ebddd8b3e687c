using Ardo.Commerce;
using ardo_define_guild;

namespace Ardo.Guilds;

sealed class GuildStorePermission : IGuildStorePermission
{
    public bool IsMaster => GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master);

    public bool MayBuy() => GuildManager.CheckWaitAndShowMessage();
}
