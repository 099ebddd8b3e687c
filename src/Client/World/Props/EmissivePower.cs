namespace Ardo.World;

/// <summary>Fades the glow of one part of a model in or out.</summary>
public abstract class EmissivePower : ProbSwitch
{
    const string POWER = "_EmissivePower", SPEED = "_EmissiveAniSpeed";

    /// <summary>The name of the model's part.</summary>
    public string Part = "";

    public float m_Time;

    MeshRenderer? m_renderer;

    protected float Power { get => m_renderer!.SharedMaterial.Get<float>(POWER); set => m_renderer!.Material.Set(POWER, value); }

    public override void Excute(bool bEnable)
    {
        StopRoutine(nameof(coUpdateEmissive));
        m_renderer ??= Node.Parent?.GetAll<MeshRenderer>(below: true).FirstOrDefault(renderer => renderer.Node.Name == Part);
        if (!bEnable || m_Time == 0 || m_renderer.Live()?.SharedMaterial is not { } material || !material.Has(POWER) || !material.Has(SPEED)) return;
        m_renderer!.Material.Set(SPEED, 0f);
        Begin();
        StartRoutine(coUpdateEmissive());
    }

    protected virtual void Begin()
    {
    }

    /// <summary>Returns the strength of the glow when this share of the time is left.</summary>
    protected abstract float At(float left, float first);

    IEnumerator coUpdateEmissive()
    {
        float first = Power;
        for (float left = m_Time; left > 0;)
        {
            left = Math.Clamp(left - Clock.Delta, 0, 1);
            Power = At(left, first);
            yield return null;
        }
        Power = At(0, first);
    }
}
