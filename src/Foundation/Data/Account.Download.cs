using System.Text.Json;
using Ardo.Platform;
using Ardo.Assets;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Data;

// Asks the portal for the game servers.
public sealed partial class Account
{
    /// <summary>Fetches the list of servers, unless one is there and no new one is forced; whether one came.</summary>
    public async Task<bool> DownloadServerList(bool bForceNew)
    {
        if (!bForceNew && m_Access.server_list.Count > 0) return false;
        IsNewUser = GetTotalCharacterCount() < 1;
        string url = await FindPortal();
        if (IsNewUser || bForceNew)
            url = $"{url}/?pid={Uri.EscapeDataString(PlatformUserId())}&ptype={GetPortalType(ServerType, LastConnection.LoginType)}";

        // An answer that can't be read is asked for once more.
        return await Download(url, bForceNew, isLastTry: false) ?? await Download(url, bForceNew, isLastTry: true) ?? false;
    }

    static void ShowPortalError(string error) => MsgBoxUI.Show("Portal server error", error, App.Quit);

    /// <summary>Without a platform, the name that the player has typed.</summary>
    string PlatformUserId() =>
        ServiceManager.Instance.GetServiceProvider().GetAccount().GetUserData.strUserID is { Length: > 0 } id ? id : LastConnection.strId;

    /// <summary>Whether a list came; nothing when the answer can't be read.</summary>
    async Task<bool?> Download(string url, bool bForceNew, bool isLastTry)
    {
        string text = await NetworkManager.WebRequestURL2(url, ShowPortalError);
        if (text == "") return false;
        Service.Log(text);
        try
        {
            AccessInfo? answer = Json.Read<AccessInfo>(text);
            // A row that says nothing is no reason to show none of the others.
            SetAccessInfo(
                [.. (answer?.server_list ?? []).Where(server => server is { ServerName: not null, GroupName: not null, ServerPublicIP: not null })],
                [.. (answer?.server_pc ?? []).Where(count => count is not null)]);
        }
        catch (JsonException e)
        {
            string line = $"error on receive server list from portal, try one more : {e.Message}";
            Debug.LogError(line);
            Service.Log(line);
            if (isLastTry) ShowPortalError(e.Message);
            return null;
        }

        SetupServer(m_Access.server_list);
        UpdateServerList(IsNewUser || bForceNew, m_Access.server_pc);
        return true;
    }

    internal static int GetPortalType(string serverType, eLoginType loginType)
    {
        if (serverType.Contains("ORLENDA", StringComparison.Ordinal))
            switch (loginType)
            {
                case eLoginType.Facebook: return 5;
                case eLoginType.Guest: return 4;
                case eLoginType.Apple: return 6;
                case eLoginType.Sorrel: return 7;
            }
        return new[] { "TARVEL", "VOKR", "VIETNAM" }.Any(part => serverType.Contains(part, StringComparison.Ordinal)) ? 2 : 1;
    }

    async Task<string> FindPortal()
    {
        bool review = false;
        if (ABFactoryVersionData.LoadVersionJson() is { } version)
        {
            ServerType = version.ServerType;
            string text = await NetworkManager.WebRequestURL(
                version.BuildVersionURL(), error => MsgBoxUI.Show("Build Version Error", error, () => { }));
            review = IsReview(version, text);
        }
        return LaunchSettings.Server != "" ? LaunchSettings.Server + "portal" : GetPortalServerUrl(ServerType, review);
    }

    /// <summary>An error page in place of the build's record is no reason to stop.</summary>
    static bool IsReview(ABFactoryVersionData version, string text)
    {
        try
        {
            return text != "" && Json.Read<ABPatchBuildUpdateData>(text) is { } build && version.IsReview(build);
        }
        catch (Exception e) when (e is JsonException or FormatException or OverflowException)
        {
            Debug.LogWarning($"No build version: {e.Message}");
            return false;
        }
    }
}
