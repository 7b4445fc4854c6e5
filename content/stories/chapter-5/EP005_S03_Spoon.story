scene; set front_dark; music music_story

Nan    | I am not up. I am sitting in the dark with a teaspoon, in my own time. | grave hold | Nan + armchair, spoon, armchair_front
Nan    | Don't stand there not asking, Keeper. It's deafening. | grave hip
Nan    | We sailed tied together. Tea on her ship, supper on mine. Then I borrowed this. | grave hold
Nan    | She asked for it back. I said I'd given it back. She said I hadn't. I said a good deal. | grave
Nan    | She took her plate off my bow with a butter knife, and I held the ladder. | worried
Hollis | Sixty years. One spoon. | grave | Nan, Hollis + armchair, spoon, armchair_front
Nan    | It was a very good teaspoon. | grave hip
Nan    | I found it that night. It was in my hair. | quiet worried | close
Gus    | Could you speak up, Nan? | worried | Nan, Gus + armchair, spoon, armchair_front
Nan    | I posted it first thing. I must have shut the label in the tin, I was in such a state. | quiet worried
Nan    | And I thought she'd read it. All this time, I thought she'd read it and not answered. | quiet worried | close
Gus    | And she thinks you never wrote. | worried
Nan    | It's too old to be any use now. Isn't it, Keeper? | quiet worried hold
Hollis | We have mended older things. | | Nan, Hollis + spoon; close
