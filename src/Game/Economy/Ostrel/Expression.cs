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

    public abstract double Resolve(OstrelEquation equation);

    /// <summary>All nodes below this one, each before its own children.</summary>
    public IEnumerable<Expression> descendants => children.SelectMany(child => child.descendants.Prepend(child));
}

public sealed class Constant(double value) : Expression
{
    public override double Resolve(OstrelEquation equation) => value;
}

public sealed class VariableReference(string identifier) : Expression
{
    public string identifier => identifier;

    /// <summary>Where the name's number stands, while that is certain.</summary>
    internal OstrelNumber? place;

    public override double Resolve(OstrelEquation equation) =>
        place != null && !equation.hasOwnNames ? place.value : equation.GetValue(this);
}

public sealed class ObjectReference(string objectIdentifier, string variableIdentifier) : Expression
{
    public string objectIdentifier => objectIdentifier;
    public string variableIdentifier => variableIdentifier;
    public override double Resolve(OstrelEquation equation) => equation.GetValue(objectIdentifier, variableIdentifier);
}

public sealed class FunctionCall(string identifier, Expression[] parameters) : Expression
{
    public string identifier => identifier;
    public IReadOnlyList<Expression> parameters => parameters;
    public override IEnumerable<Expression> children => parameters;

    public override double Resolve(OstrelEquation equation)
    {
        var function = equation.GetFunction(identifier);
        // Every argument is asked for, also of a call that can't succeed: an unknown name in it is the first fault.
        var first = parameters[0].Resolve(equation);
        var second = parameters.Length > 1 ? parameters[1].Resolve(equation) : 0;
        for (var i = 2; i < parameters.Length; i++)
            parameters[i].Resolve(equation);
        return function.Call(identifier, parameters.Length, first, second);
    }
}

public sealed class ArithmeticExpression(Expression left, ArithmeticOperator op, Expression right) : Expression
{
    public override IEnumerable<Expression> children => [left, right];

    public override double Resolve(OstrelEquation equation)
    {
        var a = left.Resolve(equation);
        var b = right.Resolve(equation);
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

    public override double Resolve(OstrelEquation equation)
    {
        var first = left.Resolve(equation) != 0;
        return first == (op == BooleanOperator.Or) ? first ? 1 : 0 : right.Resolve(equation) != 0 ? 1 : 0;
    }
}

public sealed class ComparisonExpression(Expression left, ComparisonOperator op, Expression right) : Expression
{
    public override IEnumerable<Expression> children => [left, right];
    public override bool isCondition => true;

    public override double Resolve(OstrelEquation equation)
    {
        var a = left.Resolve(equation);
        var b = right.Resolve(equation);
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
    public override double Resolve(OstrelEquation equation) => operand.Resolve(equation) == 0 ? 1 : 0;
}

/// <summary>Minus.</summary>
public sealed class Negative(Expression operand) : Expression
{
    public override IEnumerable<Expression> children => [operand];
    public override double Resolve(OstrelEquation equation) => -operand.Resolve(equation);
}
