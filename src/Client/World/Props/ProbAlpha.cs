namespace Ardo.World;

/// <summary>Fades a whole unit in or out.</summary>
public abstract class ProbAlpha : ProbSwitch
{
    const string ALPHA = "_Alpha";

    public float m_Time;

    Renderer[] m_arrRenderer = [];

    protected abstract float From { get; }

    protected abstract float To { get; }

    public override void Excute(bool bEnable)
    {
        // The owner is set in Start, which may not have run yet, so the unit is looked up here.
        Node whole = Node.GetAbove<UnitController>()?.Node ?? Node.Root;
        m_arrRenderer = [.. whole.GetAll<Renderer>(below: true)];
        StopRoutine(nameof(coUpdateAplha));
        if (!bEnable || m_arrRenderer.Length == 0 || m_Time == 0) return;
        SetAlpha(1);
        StartRoutine(coUpdateAplha());
    }

    public override void Release()
    {
        base.Release();
        m_arrRenderer = [];
    }

    void SetAlpha(float alpha)
    {
        foreach (Renderer renderer in m_arrRenderer)
            if (renderer.Live()?.SharedMaterial.Has(ALPHA) == true) renderer.Material.Set(ALPHA, alpha);
    }

    IEnumerator coUpdateAplha()
    {
        for (float passed = 0; passed <= m_Time;)
        {
            passed = Math.Clamp(passed + Clock.Delta, 0, 1);
            SetAlpha(float.Lerp(From, To, passed));
            yield return null;
        }
        SetAlpha(To);
    }
}
