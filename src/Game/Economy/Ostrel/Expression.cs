namespace Quenmark.Frameworks.Ostrel.SyntaxTree;

public enum ArithmeticOperator { Add, Subtract, Multiply, Divide, Power }

public enum BooleanOperator { And, Or }

public enum ComparisonOperator { LessThan, LessThanOrEqual, Equal, NotEqual, GreaterThanOrEqual, GreaterThan }

/// <summary>A node of a compiled formula. True is 1, false is 0, and everything but 0 counts as true.</summary>
public abstract class Expression
{
    public virtual IEnumerable<Expression> children => [];

    /// <summary>Whether it may stand where a condition is asked for, and nowhere else.</summary>
    public virtual bool isCondition => false;

    /// <summary>Set for nodes that only read a number, so that evaluation can skip the virtual call.</summary>
    internal OstrelNumber? place;

    public double Value(OstrelEquation equation) => place != null ? place.value : Resolve(equation);

    protected abstract double Resolve(OstrelEquation equation);

    /// <summary>All nodes below this one, each before its own children.</summary>
    public IEnumerable<Expression> descendants => children.SelectMany(child => child.descendants.Prepend(child));
}

public sealed class Constant : Expression
{
    public Constant(double value) => place = new OstrelNumber { value = value };

    protected override double Resolve(OstrelEquation equation) => place!.value;
}

/// <summary>A variable's name. The equation sets its `place` while the name is known; Resolve is reached only for an unknown one.</summary>
public sealed class VariableReference(string identifier) : Expression
{
    public string identifier { get; } = identifier;

    protected override double Resolve(OstrelEquation equation) => throw new UndefinedVariableException(equation, identifier);
}

public sealed class ObjectReference(string objectIdentifier, string variableIdentifier) : Expression
{
    public string objectIdentifier { get; } = objectIdentifier;
    public string variableIdentifier { get; } = variableIdentifier;
    protected override double Resolve(OstrelEquation equation) => equation.GetValue(objectIdentifier, variableIdentifier);
}

public sealed class FunctionCall(string identifier, Expression[] parameters) : Expression
{
    readonly Expression[] _parameters = parameters;

    public string identifier { get; } = identifier;
    public IReadOnlyList<Expression> parameters => _parameters;
    public override IEnumerable<Expression> children => _parameters;

    protected override double Resolve(OstrelEquation equation)
    {
        var function = equation.GetFunction(identifier);
        // All arguments are evaluated even when the call is invalid: an unknown name in one of them is reported first.
        var first = _parameters[0].Value(equation);
        var second = _parameters.Length > 1 ? _parameters[1].Value(equation) : 0;
        for (var i = 2; i < _parameters.Length; i++)
            _parameters[i].Value(equation);
        return function.Call(identifier, _parameters.Length, first, second);
    }
}

public sealed class ArithmeticExpression(Expression left, ArithmeticOperator op, Expression right) : Expression
{
    public override IEnumerable<Expression> children => [left, right];

    protected override double Resolve(OstrelEquation equation)
    {
        var a = left.Value(equation);
        var b = right.Value(equation);
        return op switch
        {
            ArithmeticOperator.Add => a + b,
            ArithmeticOperator.Subtract => a - b,
            ArithmeticOperator.Multiply => a * b,
            ArithmeticOperator.Divide => a / b,
            _ => Math.Pow(a, b),
        };
    }
}

public sealed class BooleanExpression(Expression left, BooleanOperator op, Expression right) : Expression
{
    public override IEnumerable<Expression> children => [left, right];
    public override bool isCondition => true;

    protected override double Resolve(OstrelEquation equation)
    {
        var first = left.Value(equation) != 0;
        return first == (op == BooleanOperator.Or) ? first ? 1 : 0 : right.Value(equation) != 0 ? 1 : 0;
    }
}

public sealed class ComparisonExpression(Expression left, ComparisonOperator op, Expression right) : Expression
{
    public override IEnumerable<Expression> children => [left, right];
    public override bool isCondition => true;

    protected override double Resolve(OstrelEquation equation)
    {
        var a = left.Value(equation);
        var b = right.Value(equation);
        var holds = op switch
        {
            ComparisonOperator.LessThan => a < b,
            ComparisonOperator.LessThanOrEqual => a <= b,
            ComparisonOperator.Equal => a == b,
            ComparisonOperator.NotEqual => a != b,
            ComparisonOperator.GreaterThanOrEqual => a >= b,
            _ => a > b,
        };
        return holds ? 1 : 0;
    }
}

/// <summary>Logical not.</summary>
public sealed class Negate(Expression operand) : Expression
{
    public override IEnumerable<Expression> children => [operand];
    public override bool isCondition => true;
    protected override double Resolve(OstrelEquation equation) => operand.Value(equation) == 0 ? 1 : 0;
}

/// <summary>Minus.</summary>
public sealed class Negative(Expression operand) : Expression
{
    public override IEnumerable<Expression> children => [operand];
    protected override double Resolve(OstrelEquation equation) => -operand.Value(equation);
}
