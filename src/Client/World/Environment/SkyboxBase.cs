namespace Ardo.World;

/// <summary>Fades a sky in or out. A sky that has faded out is destroyed.</summary>
public sealed class SkyboxBase : Component
{
    Renderer[] listRenderers = [];
    DoActionType currentAction;
    float delta, maxDelta;

    public enum DoActionType
    {
        None,
        Activate,
        Deactivate,
    }

    /// <summary>Fades the sky in or out over <paramref name="t"/> seconds.</summary>
    public void Doing(DoActionType actionType, float t)
    {
        (currentAction, delta, maxDelta) = (actionType, t, t);
        Update();
    }

    protected override void OnCreated() => listRenderers = [.. Node.GetAll<Renderer>(below: true, inactive: true)];

    protected override void Update()
    {
        if (currentAction == DoActionType.None) return;
        delta = Math.Max(0, delta - Clock.Delta);
        float done = maxDelta > 0 ? 1 - (delta / maxDelta) : 1;
        foreach (Renderer renderer in listRenderers) renderer.Live()?.Material.Set("_Alpha", currentAction == DoActionType.Activate ? done : 1 - done);
        if (delta > 0) return;
        bool gone = currentAction == DoActionType.Deactivate;
        currentAction = DoActionType.None;
        if (gone) Node.Destroy(now: true);
    }
}
