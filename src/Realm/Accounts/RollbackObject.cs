using System.Linq.Expressions;
using System.Reflection;

namespace Ardo.Realm.Accounts;

/// <summary>An object whose fields are restored if a transaction fails. Collections in its fields must be rollback types themselves.</summary>
sealed class RollbackObject<T> : RollbackBase where T : class, new()
{
    static readonly Action<T, T> s_copy = MakeCopy();

    readonly T m_value = new(), m_before = new();

    /// <summary>The object. It can be changed freely until the end of the transaction.</summary>
    public T Value
    {
        get
        {
            Change();
            return m_value;
        }
    }

    protected override void Remember() => s_copy(m_value, m_before);

    protected override void Restore() => s_copy(m_before, m_value);

    protected override void Forget() { }

    // Compiled instead of reflection, because this runs with each hit and each movement.
    static Action<T, T> MakeCopy()
    {
        ParameterExpression from = Expression.Parameter(typeof(T)), to = Expression.Parameter(typeof(T));
        IEnumerable<Expression> parts = typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => !field.IsInitOnly).Select(field => Expression.Assign(Expression.Field(to, field), Expression.Field(from, field)));
        return Expression.Lambda<Action<T, T>>(Expression.Block([.. parts, Expression.Empty()]), from, to).Compile();
    }
}
