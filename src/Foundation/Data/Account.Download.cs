using System.Text.Json;
using Ardo.Platform;
using Ardo.Assets;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Data;

// Downloads the list of game servers from the portal.
public sealed partial class Account
{
    /// <summary>Downloads the server list. An existing list is only replaced if bForceNew is true. Returns whether a list was received.</summary>
    public async Task<bool> DownloadServerList(bool bForceNew)
    {
        if (!bForceNew && m_Access.server_list.Count > 0) return false;
        IsNewUser = GetTotalCharacterCount() < 1;
        string url = await FindPortal();
        if (IsNewUser || bForceNew)
            url = $"{url}/?pid={Uri.EscapeDataString(PlatformUserId())}&ptype={GetPortalType(ServerType, LastConnection.LoginType)}";

        // If the response can't be parsed, the download is repeated once.
        return await Download(url, bForceNew, isLastTry: false) ?? await Download(url, bForceNew, isLastTry: true) ?? false;
    }

    static void ShowPortalError(string error) => MsgBoxUI.Show("Portal server error", error, App.Quit);

    /// <summary>Returns the platform's user id. Without a platform it is the name that the player has typed.</summary>
    string PlatformUserId() =>
        ServiceManager.Instance.GetServiceProvider().GetAccount().GetUserData.strUserID is { Length: > 0 } id ? id : LastConnection.strId;

    /// <summary>Downloads the list; returns whether one was received, or null if the response can't be parsed.</summary>
    async Task<bool?> Download(string url, bool bForceNew, bool isLastTry)
    {
        string text = await NetworkManager.WebRequestURL2(url, ShowPortalError);
        if (text == "") return false;
        Service.Log(text);
        try
        {
            AccessInfo? answer = Json.Read<AccessInfo>(text);
            // Skips incomplete entries, so that the others are still shown.
            SetAccessInfo(
                [.. (answer?.server_list ?? []).Where(server => server is { ServerName: not null, GroupName: not null, ServerPublicIP: not null })],
                [.. (answer?.server_pc ?? []).Where(count => count is not null)]);
        }
        catch (JsonException e)
        {
            string line = $"error on receive server list from portal, try one more : {e.Message}";
            Log.Warning(line);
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

    /// <summary>Whether this build is in review. An invalid response, such as an error page, counts as no.</summary>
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
