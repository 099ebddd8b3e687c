/*
 * Asks for one permission at a time and keeps the outcome in Preferences. The answer arrives later
 * through Pim, and onSuccess runs only if the permission is granted; a refusal shows only in the
 * preference.
 */
using Ardo.Data;

namespace Ardo.Platform;

/// <summary>Asks for permissions through the platform and saves the answer in a preference named after the permission.</summary>
public sealed class PermissionServiceTarvel : PermissionService
{
    const int GRANTED = 1, REFUSED = 2, REQUEST = 50, WHY = 901024737;

    public override void RequestPermission(Action? onSuccess, string strPermission)
    {
        // Saved before asking, so the permission counts as refused until an answer grants it, even
        // if the answer contains no results.
        Preferences.Set(strPermission, REFUSED);
        VyxRequestPermissionInfo info = new()
        {
            visiblePrefix = true,
            title = LocalizeText.Translation(WHY),
            requestPermissionsHashMap = { [strPermission] = new() { name = strPermission } },
        };
        Pim.Instance.RequestPermissions(info, REQUEST, answer =>
        {
            // Take ignores results that have no permission at the same index. In the answer 0
            // means granted, unlike the saved values, where GRANTED is 1.
            foreach (int refused in answer.grantResults.Take(answer.permissions.Length))
            {
                Preferences.Set(strPermission, refused == 0 ? GRANTED : REFUSED);
                if (refused == 0) onSuccess?.Invoke();
            }
        });
    }
}
