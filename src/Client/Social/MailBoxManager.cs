using Ardo.Data;

namespace Ardo.Social;

/// <summary>The player's mail, as windows reach it.</summary>
public sealed partial class MailBoxManager : Singleton<MailBoxManager>
{
    public MailBox MailBoxDataInfo => DataManager.Instance.Access<MailBox>();
}
