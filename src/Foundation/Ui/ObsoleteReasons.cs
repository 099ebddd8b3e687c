namespace Ardo.Ui;

/// <summary>Why nothing new may use a class that stays for those who know it: the compiler and the content build refuse it.</summary>
static class ObsoleteReasons
{
    public const string LIST = "A new list stands on a RowPool: see World/Channels.";
    public const string PAGE = "What a tab shows is a Page: see Ui/Page.cs.";
    public const string WIDGET = "Templates say this in lines of their own: see Engine/Templates.";
}
