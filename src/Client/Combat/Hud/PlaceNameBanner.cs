/*
 * Fades a place name in, holds it and fades it out, then deactivates the node; a new name restarts
 * the fade from zero.
 */
namespace Ardo.Combat;

/// <summary>Tells for a while where the player has arrived.</summary>
public sealed class PlaceNameBanner : Component
{
    const float APPEARS = 0.6f, STAYS = 2.5f, VANISHES = 1.2f;

    public Label m_lbPlaceName = null!;

    public void Show(string strName)
    {
        if (strName.Length == 0) return;
        m_lbPlaceName.Text = strName;
        Node.Active = true;
        StopRoutines();
        StartRoutine(coShow());
    }

    IEnumerator coShow()
    {
        for (float time = 0; time < APPEARS + STAYS + VANISHES; time += Clock.Delta)
        {
            // The smaller of two ramps counts: at 0.3 s, 0.3 / 0.6 gives 0.5; at 3.7 s, 0.6 / 1.2
            // gives 0.5.
            Node.Get<Widget>()?.Alpha = Math.Clamp(Math.Min(time / APPEARS, (APPEARS + STAYS + VANISHES - time) / VANISHES), 0, 1);
            yield return null;
        }
        Node.Active = false;
    }
}
