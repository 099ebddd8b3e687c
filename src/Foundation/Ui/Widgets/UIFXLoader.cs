namespace Ardo.Ui;

/// <summary>Creates an effect from its template at the first call of Run, and restarts the effect at each further call.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIFXLoader : Component
{
    public Node? m_objTarget;

    Node? m_objLoaded;

    public void Run()
    {
        if (m_objLoaded.Live() is null && m_objTarget is { } template)
        {
            m_objLoaded = template.Copy(Node);
            m_objLoaded.LocalPosition = default;
            m_objLoaded.LocalRotation = Quaternion.Identity;
        }
        m_objLoaded?.Active = false;
        m_objLoaded?.Active = true;
    }
}
