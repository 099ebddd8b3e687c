namespace Ardo.Ui;

/// <summary>Messages of [Obsolete] attributes: existing code may use these classes, but the build rejects new uses.</summary>
static class ObsoleteReasons
{
    public const string LIST = "A new list stands on a RowPool: see World/Channels.";
    public const string PAGE = "What a tab shows is a Page: see Ui/Page.cs.";
    public const string WIDGET = "Templates say this in lines of their own: see Engine/Templates.";
}
