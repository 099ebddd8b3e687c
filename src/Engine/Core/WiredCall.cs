using System.Reflection;

namespace Ardo.Engine;

/// <summary>A signal handler that a template defines: a component's method, with an optional argument.</summary>
sealed class WiredCall(Component target, MethodInfo method, object? argument)
{
    readonly bool m_takesOne = method.GetParameters().Length == 1;

    public Component Target => target;

    public MethodInfo Method => method;

    public object? Argument => argument;

    public void Invoke()
    {
        if (!target.Destroyed)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, m_takesOne ? [argument] : null, null);
    }

    /// <summary>Calls the method with the argument from the template, or with the signal's value if the template has none.</summary>
    public void Invoke<T>(T value)
    {
        if (!target.Destroyed)
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, m_takesOne ? [argument ?? value] : null, null);
    }
}
